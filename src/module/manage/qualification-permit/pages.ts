import { page } from '@/host/pages'

/** Permits and rights of a company, from the outside register. `index` is the tab to open first. */
export const qualificationPermitInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/qualification-permit/qualification-permit-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'permit',
})

/** News about a company's business: a smaller choice of the subjects of `managementInfo`. */
export const businessNews = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/qualification-permit/management-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'news',
})
