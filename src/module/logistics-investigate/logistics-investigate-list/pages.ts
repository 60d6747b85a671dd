import { page, type NoExtras } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** What has happened to a record; without an id one was stored. `index` is the tab on which it waited. */
interface ListRefresh {
  investId: Id
  status: Code
  index: number
}

export const logisticsInvestigateList = page<NoExtras, { listRefresh: ListRefresh }>(
  'logistics-investigate/logistics-investigate-list/logistics-investigate-list',
  { key: [] },
)
