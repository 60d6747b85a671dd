import { today, yesterday } from '@/common/dates'

/** The last day with figures: from seven in the evening on today's are there. */
export const reportDay = () => (new Date().getHours() >= 19 ? today() : yesterday())
