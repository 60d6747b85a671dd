import { page } from '@/host/pages'
import type { Id } from '@/common/types'

interface OwnList {
  createById?: Id
  /** Tab to open first: 0 for customers' credits, 1 for logistics credits. */
  curIndex?: number
}

/** Lists of the user's own records. They share one page. */
const own = (setting: string, id?: string) => ({
  id,
  key: ['createById' as const],
  file: 'my-profile/own-records',
  setting,
})
export const userInterviewList = page<OwnList, { refreshList: object }>(
  'my-profile/user-interview-list',
  own('visits'),
)
export const auditCreditList = page<OwnList, { refreshList: object }>(
  'my-profile/audit-credit-list',
  own('audited'),
)
export const myCreditList = page<OwnList, { refreshList: object }>(
  'my-profile/credit-list',
  own('credits', 'my-credit-list'),
)
export const logisticsInventoryList = page<OwnList, { refreshList: object }>(
  'my-profile/logistics-inventory-list',
  own('inventories'),
)
