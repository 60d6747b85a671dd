import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The steel mill that an investigation has looked at; `steelCode` shows until its sheet has come. */
export const steelDetail = page<{ investId: Id; steelId?: Id; steelCode?: string }>(
  'steel/steel-detail/steel-detail',
  { key: ['investId'] },
)
