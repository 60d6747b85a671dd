import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Supervised matters of a customer. */
export const interviewSuperviseList = page<{ custId: Id; custName?: string }>(
  'itinerary/interview-supervise-list/interview-supervise-list',
  { key: ['custId'] },
)
