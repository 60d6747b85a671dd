import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** The credits of a unit, be it a division, a company or a department. */
export const companyCreditList = page<{
  officeId?: Id
  companyId?: Id
  depId?: Id
  /** The page that leads here. */
  fromType?: string
  titleName?: string
  /** "11": the credits in force, "12": those of the month `queryDate`. */
  fromStandingBook?: string
  /** "202503" */
  queryDate?: string
  /** The level that the filter begins with: 1 divisions, 2 companies. */
  queryType?: Code
  useStatus?: Code
  staConditionFlag?: Code
  /** Shows one total of count and amount. */
  isMoneyLevel?: boolean
}>('company/company-detail/credit-list', {
  id: 'company-credit-list',
  key: [
    'officeId',
    'companyId',
    'depId',
    'fromType',
    'fromStandingBook',
    'staConditionFlag',
    'queryDate',
    'useStatus',
  ],
})
