import { examples } from '@/host/examples'
import { getInvestApplication } from '@/api/invest-application'
import {
  creditInvestigateDetails,
  investApplyAudit,
  investApplyDetail,
  investigateReportDetails,
  logisticsDailyTrackDetails,
  logisticsInterviewDetails,
  warehouseInfoCollectDetails,
} from './pages'

export default examples(
  [creditInvestigateDetails, { investId: 22_002 }, 'ouyangzhenhua'],
  // Of an international carrier
  [creditInvestigateDetails, { investId: 22_006 }, 'logistics'],
  [investigateReportDetails, { investId: 23_002 }, 'logistics'],
  // Of a project
  [investigateReportDetails, { investId: 23_004 }, 'logistics'],
  [warehouseInfoCollectDetails, { investId: 25_002 }, 'ouyangzhenhua'],
  [logisticsInterviewDetails, { investId: 27_001 }, 'logistics'],
  [logisticsInterviewDetails, { investId: 27_002 }, 'logistics'],
  [logisticsInterviewDetails, { investId: 27_003 }, 'logistics'],
  [logisticsDailyTrackDetails, { investId: 26_001 }, 'logistics'],
  [investApplyDetail, { busId: 24_004 }, 'logistics'],
  [investApplyAudit, async () => ({ detail: (await getInvestApplication(24_004))! }), 'logistics'],
)
