import { examples } from '@/host/examples'
import * as pages from './pages'

export default examples(
  [pages.meetingSummaryDetails, { creditRiskId: 16_500 }],
  [pages.meetingSummaryDetails, { creditRiskId: 16_502 }],
  [pages.confirm, { creditRiskId: 16_500, isRefusedShow: true }],
  [pages.riskControlMeetingDetails, { creditRiskId: 73_001 }],
  [pages.memo, { creditRiskId: 73_001 }],
  [pages.riskControlManagementList, {}, 'risk'],
)
