import { page } from '@/host/pages'

/** A company's permits and rights, from the outside company-data service; `index` is the tab to begin with. */
export const qualificationPermitInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/qualification-permit/qualification-permit-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'permit',
})

/** The liveliest of how a company does business. */
export const businessNews = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/qualification-permit/management-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'news',
})
