import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** Business of a company, from the outside register. `index` is the tab to open first. */
export const managementInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  custId?: Id
  index?: number
}>('manage/management-info/management-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'business',
})

/** A company's ratings by an agency. `data` is a row of the list of ratings. */
export const creditRatingDetail = page<{ data: object; customerName: string }>(
  'manage/management-info/creditRating-detail',
)
/** A PDF document of the outside register. */
export const pdfView = page<{ url: string }>('manage/management-info/pdf_view')
