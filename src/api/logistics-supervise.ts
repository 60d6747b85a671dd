import { http, pageOf } from '@/common/http'
import type { Id, PageQuery } from '@/common/types'

/** Something in the logistics business that leaders keep an eye on. */
export interface LogisticsSupervision {
  id: Id
  superviseCode: string
  /** Joined by ",". */
  supplierNames?: string
  theme?: string
  superviseLevel?: string
  followerNames?: string
  superviserNames?: string
  createBy?: { userName?: string }
  createDate?: string
  updateDate?: string
  /** How often it was followed up. */
  tracksCount?: number
  superviseStatusName?: string
}

/** The server orders one's own in another way than all. */
const OWN = { hidePermittedData: '1', orderType: 5 }
const ALL = { hidePermittedData: '', orderType: 6 }

export const getLogisticsSupervisions = ({ isOwn, ...page }: PageQuery & { isOwn: boolean }) =>
  pageOf<LogisticsSupervision>(
    http.post(
      'api/crm/proLogisticsInterviewSupervise/listPage',
      { ...page, ...(isOwn ? OWN : ALL) },
      { stamp: true },
    ),
  )
