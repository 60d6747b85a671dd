import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Steel mill described in an investigation. `steelCode` is in the title until the mill has loaded. */
export const steelDetail = page<{ investId: Id; steelId?: Id; steelCode?: string }>(
  'steel/steel-detail/steel-detail',
  { key: ['investId'] },
)
