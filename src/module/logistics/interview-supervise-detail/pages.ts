import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A supervised matter of the logistics department (物流督办). */
export const logisticsSuperviseDetail = page<{ superviseId: Id }, { 'refresh-detail': { id: Id } }>(
  'logistics/interview-supervise-detail/interview-supervise-detail',
  { id: 'logistics-supervise-detail', key: ['superviseId'] },
)
/** Form to report on the matter. `about` is the subject of the matter. */
export const logisticsSuperviseUpdate = page<{ superviseId: Id; about?: string }>(
  'logistics/interview-supervise-detail/interview-supervise-update',
  { id: 'logistics-supervise-update', key: ['superviseId'] },
)
