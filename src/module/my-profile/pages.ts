import { page } from '@/host/pages'
import type { Id } from '@/common/types'

interface OwnList {
  createById: Id
  /** 0 opens on the customers' credits, 1 on those of logistics. */
  curIndex?: number
}

export const myProfile = page('my-profile/my-profile')
export const userInterviewList = page('my-profile/user-interview-list')
export const auditCreditList = page<OwnList>('my-profile/audit-credit-list', { key: ['createById'] })
export const myCreditList = page<OwnList>('my-profile/credit-list', {
  id: 'my-credit-list',
  key: ['createById'],
})
export const logisticsInventoryList = page<{ createById: Id }>('my-profile/logistics-inventory-list')
