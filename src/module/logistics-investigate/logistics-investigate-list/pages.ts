import { page, type NoExtras } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/**
 * A record has changed, or with an empty `investId` a new one was stored. `index` is that of its kind, see `LogisticsKind`.
 */
interface ListRefresh {
  investId: Id
  status: Code
  index: number
}

export const logisticsInvestigateList = page<NoExtras, { listRefresh: ListRefresh }>(
  'logistics-investigate/logistics-investigate-list/logistics-investigate-list',
  { key: [] },
)
