import { page } from '@/host/pages'

/** How many credits were applied for in a month, and how many of them rejected. */
export const creditSummary = page('customer/credit-summary/credit-summary')
