import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const logisticsSuperviseDetail = page<{ superviseId: Id }>(
  'logistics/interview-supervise-detail/interview-supervise-detail',
  { id: 'logistics-supervise-detail', key: ['superviseId'] },
)
