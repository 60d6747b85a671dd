import { app } from '@/common/app'
import type { Code, Id } from '@/common/types'

/** Whose records a list holds, and of which year; an empty text means all years. */
export interface OfCustomer {
  customerId: Id
  year: string
}

/** The first and the last day of a year, as the fields of a query take them. */
export const daysOf = (year: string): [first: string, last: string] =>
  year ? [`${year}-01-01`, `${year}-12-31`] : ['', '']

/** Leaders of the group, of divisions and of first-level departments open only what they were given to read. */
export const mayOpen = ({ authType }: { authType?: Code }): boolean =>
  !['0', '1', '2'].includes(String(app.getUser().grade)) || authType === '1'
