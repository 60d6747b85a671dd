import { fire } from '@/host/windows'
import { toDoChanged } from '@/common/to-do-changed'
import type { Id } from '@/common/types'
import { logisticsInvestigateList } from '@/module/logistics-investigate/logistics-investigate-list/pages'
import type { LogisticsKind } from './kinds'

/** Number of kinds. In the event, 0 to 6 mean the lists of finished records, 7 to 13 those of records in progress. */
const KINDS = 7

/** Tells open pages that a record was saved or cancelled, or that its review has given it a new status. */
export function logisticsRecordChanged(
  { index, refresh }: LogisticsKind,
  reviewed?: { investId: Id; status: number },
): void {
  refresh?.()
  fire(logisticsInvestigateList, 'listRefresh', {
    investId: '',
    status: '',
    ...reviewed,
    index: index + KINDS,
  })
  toDoChanged()
}
