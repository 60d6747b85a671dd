import { page } from '@/host/pages'

export const credit = page('credit/credit')
