import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The applications of a unit: those in force, and those under way. */
export const logisticsCreditList = page<
  { officeId?: Id; companyId?: Id; depId?: Id },
  { refreshList: object }
>('logistics-credit/logistics-credit-list/logistics-credit-list', { key: ['officeId', 'companyId', 'depId'] })

export const logisticsCreditListNew = page('logistics-credit/logistics-credit-list/logistics-credit-list-new')
