/*
 * Sample parameters for the pages of risk control; the summary page has two records, and the list
 * opens as "risk".
 */
import { examples } from '@/host/examples'
import * as pages from './pages'

export default examples(
  [pages.meetingSummaryDetails, { creditRiskId: 16_500 }],
  [pages.meetingSummaryDetails, { creditRiskId: 16_502 }],
  [pages.confirm, { creditRiskId: 16_500, isRefusedShow: true }],
  [pages.riskControlMeetingDetails, { creditRiskId: 73_001 }],
  [pages.memo, { creditRiskId: 73_001, about: '江苏恒屹金属材料有限公司客户授信风控会' }],
  [pages.riskControlManagementList, {}, 'risk'],
)
