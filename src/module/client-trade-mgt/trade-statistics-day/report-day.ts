import { today, yesterday } from '@/common/dates'

/** Last day with figures: today from 19:00 on, yesterday before that. */
export const reportDay = () => (new Date().getHours() >= 19 ? today() : yesterday())
