/*
 * Lists example openings of the forms, each with its page, its extras and the account that opens
 * it. Several first steps appear twice: with empty extras for a new record, and with an `investId`
 * for changing a stored one. The second steps appear only with a stored record, because their
 * extras require one.
 */
import { examples } from '@/host/examples'
import { getLogisticsInvestReportDetials } from '@/api/logistics-invest-report'
import {
  creditInvestigateCreate,
  inventoryImagesCreate,
  investigateReportCreateFirst,
  investigateReportCreateSecond,
  logisticsDailyTrackCreate,
  logisticsInterviewAgreementCreate,
  logisticsInterviewCreate,
  logisticsInterviewRiskCreate,
  logisticsInterviewUsualCreate,
  logisticsInventoryCreate,
} from './pages'

/**
 * The second report step gets its extras from an async function, because they hold the loaded
 * report 23004 itself. The `!` assumes that this report is found.
 */
export default examples(
  [inventoryImagesCreate, {}, 'logistics'],
  [creditInvestigateCreate, {}, 'logistics'],
  [creditInvestigateCreate, { investId: 22_001 }, 'logistics'],
  [logisticsInventoryCreate, {}, 'logistics'],
  [logisticsInventoryCreate, { investId: 6001 }, 'logistics'],
  [logisticsDailyTrackCreate, {}, 'logistics'],
  [logisticsDailyTrackCreate, { investId: 26_001 }, 'logistics'],
  [investigateReportCreateFirst, {}, 'logistics'],
  [investigateReportCreateFirst, { investId: 23_004 }, 'logistics'],
  [
    investigateReportCreateSecond,
    async () => ({ reportDetails: (await getLogisticsInvestReportDetials(23_004))!, title: '修改考察报告' }),
    'zhuanghuimin',
  ],
  [logisticsInterviewCreate, {}, 'logistics'],
  [logisticsInterviewCreate, { investId: 27_002 }, 'logistics'],
  [logisticsInterviewAgreementCreate, { investId: 27_003, title: '修改' }, 'logistics'],
  [logisticsInterviewUsualCreate, { investId: 27_001, title: '修改' }, 'logistics'],
  [logisticsInterviewRiskCreate, { investId: 27_002, title: '修改' }, 'logistics'],
)
