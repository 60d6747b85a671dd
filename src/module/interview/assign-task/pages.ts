import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Assigns a visit task to an employee. */
export const assignTask = page<{ taskId: Id; taskCode?: string; operationType?: string }>(
  'interview/assign-task/assign-task',
  { key: ['taskId'] },
)
