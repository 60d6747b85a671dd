import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** How a company does business, from the outside company-data service; `index` is the tab to begin with. */
export const managementInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  custId?: Id
  index?: number
}>('manage/management-info/management-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'business',
})

/** What an agency has rated the company, by a row of its ratings. */
export const creditRatingDetail = page<{ data: object; customerName: string }>(
  'manage/management-info/creditRating-detail',
)
/** A document of the outside service. */
export const pdfView = page<{ url: string }>('manage/management-info/pdf_view')
