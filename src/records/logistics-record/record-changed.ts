import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import type { Id } from '@/common/types'
import { logisticsInvestigateList } from '@/module/logistics-investigate/logistics-investigate-list/pages'
import type { LogisticsKind } from './kinds'

/** The list has a tab for each kind on its tab of what is done, then one for each on that of what waits. */
const KINDS = 7

/** Says that a record was stored or cancelled, or that its review has brought it to a status. */
export function logisticsRecordChanged(
  { place, refresh }: LogisticsKind,
  reviewed?: { investId: Id; status: number },
): void {
  refresh?.()
  fire(logisticsInvestigateList, 'listRefresh', {
    investId: '',
    status: '',
    ...reviewed,
    index: place + KINDS,
  })
  toDoChanged()
}
