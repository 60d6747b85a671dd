import { page } from '@/host/pages'

/** Credit applications of a month, and how many of them were rejected. */
export const creditSummary = page('customer/credit-summary/credit-summary')
