import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The applications of a unit, beginning with those in force or those under way. */
export const logisticsCreditList = page<
  { officeId?: Id; companyId?: Id; depId?: Id; pending?: boolean },
  { refreshList: object }
>('logistics-credit/logistics-credit-list/logistics-credit-list', {
  key: ['officeId', 'companyId', 'depId', 'pending'],
})

export const logisticsCreditListNew = page('logistics-credit/logistics-credit-list/logistics-credit-list-new')
