import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Says who has to carry out a visit task. */
export const assignTask = page<{ taskId: Id; taskCode?: string; operationType?: string }>(
  'interview/assign-task/assign-task',
  { key: ['taskId'] },
)
