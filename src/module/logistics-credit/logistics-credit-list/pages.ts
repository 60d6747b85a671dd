import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Logistics credits of a unit. `pending` shows the tab 待处理 first. */
export const logisticsCreditList = page<
  { officeId?: Id; companyId?: Id; depId?: Id; pending?: boolean },
  { refreshList: object }
>('logistics-credit/logistics-credit-list/logistics-credit-list', {
  key: ['officeId', 'companyId', 'depId', 'pending'],
})

export const logisticsCreditListNew = page('logistics-credit/logistics-credit-list/logistics-credit-list-new')
