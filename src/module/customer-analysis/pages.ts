import { page } from '@/host/pages'

export const customerAnalysisNavigation = page('customer-analysis/customer-analysis-navigation')
/** The table of turnover that marks slow customers. */
export const analysedQualityList = page('customer-analysis/operation_quality/operation_quality-list', {
  id: 'operation_quality',
})
