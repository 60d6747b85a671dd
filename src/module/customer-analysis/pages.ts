import { page } from '@/host/pages'

export const customerAnalysisNavigation = page('customer-analysis/customer-analysis-navigation')
/** Table of turnover with slow customers in red. */
export const analysedQualityList = page('customer-analysis/operation_quality/operation_quality-list', {
  id: 'operation_quality',
})
