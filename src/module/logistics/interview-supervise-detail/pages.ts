import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A matter of logistics that somebody has to see to. */
export const logisticsSuperviseDetail = page<{ superviseId: Id }, { 'refresh-detail': { id: Id } }>(
  'logistics/interview-supervise-detail/interview-supervise-detail',
  { id: 'logistics-supervise-detail', key: ['superviseId'] },
)
/** Reports on it; `about` is its subject. */
export const logisticsSuperviseUpdate = page<{ superviseId: Id; about?: string }>(
  'logistics/interview-supervise-detail/interview-supervise-update',
  { id: 'logistics-supervise-update', key: ['superviseId'] },
)
