import { page } from '@/host/pages'

/** A company's risks, from the outside company-data service; `index` is the tab to begin with. */
export const riskBasicInfo = page<{
  proCstmrBasicInfo?: object
  customerName?: string
  qichaCompanyId?: string
  index?: number
}>('manage/risk-assessment/customer-basic-info', {
  file: 'manage/company-data/company-subjects',
  setting: 'risk',
})
