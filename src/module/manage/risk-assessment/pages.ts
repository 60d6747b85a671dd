import { page } from '@/host/pages'

/** Risks of a company, from the outside register. `index` is the tab to open first. */
export const riskBasicInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/risk-assessment/customer-basic-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'risk',
})
