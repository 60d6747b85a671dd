import { app } from '@/common/app'
import type { Code, Id } from '@/common/types'

/** Customer and year whose records a list shows. "" means all years. */
export interface OfCustomer {
  customerId: Id
  year: string
}

/** First and last day of a year for a query, or two "" for all years. */
export const daysOf = (year: string): [first: string, last: string] =>
  year ? [`${year}-01-01`, `${year}-12-31`] : ['', '']

/**
 * True if the user may open a record. Leaders of the group, of divisions and of companies may open only records that
 * the server has released to them (`authType` 1).
 */
export const mayOpen = ({ authType }: { authType?: Code }): boolean =>
  !['0', '1', '2'].includes(String(app.getUser().grade)) || authType === '1'
