/*
 * Lists sample openings of the credit pages and exports what examples() makes of them. An entry
 * holds a page, then optionally its parameters, then optionally a string such as 'risk' or 'boss'.
 * Parameters are either a ready object or an async function that first fetches the record the page
 * is opened with. The ids must match records that the API can find, since the fetched results are
 * passed on without a check.
 */
import { examples } from '@/host/examples'
import { findApplyInfo } from '@/api/credit'
import { getProCreditTemporaryDetail } from '@/api/credit-risk'
import { findMeetingInfo } from '@/api/risk-meeting'
import { getMonth } from '@/common/dates'
import type { Id } from '@/common/types'
import * as pages from './pages'

/** Decision pages are opened with the whole application. */
const application = (creditId: Id) => async () => ({ creditDetails: (await findApplyInfo(creditId))! })
/**
 * The outer call only fixes the id; the request starts when the returned function runs, so
 * building the list fetches nothing. The exclamation mark merely satisfies the type checker: an id
 * that finds no meeting would still pass an empty meetingInfo.
 */
const meeting = (id: Id) => async () => ({ meetingInfo: (await findMeetingInfo(id))! })
/**
 * Shared by the two report entries. The second spreads it into a new object to add reportTime,
 * which leaves this one unchanged.
 */
const customer = { crmAttr: 1, customerId: 502 }

/**
 * A page may appear several times, with other records or another third value, to cover its
 * different states. Where a page needs more than the application, the loader is called inside a
 * new one: application(3005)() first builds the function, then runs it, and overruleType is added
 * to the result. Unlike those deferred requests, getMonth(-1, true) is evaluated as soon as this
 * module loads.
 */
export default examples(
  [pages.creditNew],
  [pages.creditList],
  [pages.creditList, { officeId: 1, companyId: 101 }],
  [pages.creditDetailList, { companyId: 101, companyName: '钢材公司' }],
  [pages.creditStatisticsReport],
  [pages.creditReportList, customer],
  [pages.creditPdfView, { ...customer, reportTime: getMonth(-1, true) }],

  [pages.creditDetailNew, { creditId: 3001 }],
  [pages.creditDetailNew, { creditId: 3004 }],
  [pages.creditStep, application(3004)],
  [pages.creditCustomerTwoLevelManage, application(3010), 'leader'],
  [pages.creditCustomerManage, application(3002), 'leader'],
  [pages.creditCustomerThreeLevelOperate, application(3014), 'risk'],
  [pages.creditBusinessUnitDeputyLeader, application(3013), 'boss'],
  [pages.creditBusinessUnitLeader, application(3022), 'boss'],
  [pages.creditCustomerManagerAuditing, application(3005), 'risk'],
  [pages.creditManagerAuditing, application(3012), 'risk'],
  [pages.creditRiskManagementLeader, application(3016), 'risk'],
  [pages.generalManagerAuditing, application(3019), 'boss'],
  [pages.lawAuditing, application(3020), 'risk'],
  [pages.creditNewApprove, application(3041), 'logistics'],
  [pages.contractApprove, application(3003)],

  [pages.creditRiskList],
  [pages.creditRiskList, { tabIndex: 1, result: '不通过' }, 'boss'],
  [pages.creditRiskMeetingStatistics, {}, 'boss'],
  [pages.creditRiskMeetingStatistics, { tabIndex: 1 }, 'boss'],
  [pages.creditRiskRequisition, { riskId: 15_500, riskRequisitionCode: 'FK3001' }],
  [pages.creditRiskMeeting, { meetingId: 100_001 }],
  [pages.creditRiskMeeting, { meetingId: 100_008 }, 'leader'],
  [pages.creditRiskMeeting, { meetingId: 100_002 }, 'risk'],
  [pages.creditRiskMeeting, { meetingId: 100_012 }, 'risk'],
  [pages.creditRiskMeeting, { meetingId: 100_016 }, 'boss'],
  [pages.meetingToReport, { meetingId: 100_001 }],
  [pages.meetingMember, meeting(100_012), 'risk'],
  [pages.meetingToSummary, meeting(100_013), 'risk'],
  [
    pages.readMeetingDoc,
    {
      fileId: 904,
      meetingId: 100_013,
      result: '通过',
      summary: '同意授信。',
      basicInfo: '',
      businessModel: '',
    },
    'risk',
  ],

  [pages.creditTempDetail, { bussId: 18_004 }],
  [pages.creditTempAudit, async () => ({ detail: (await getProCreditTemporaryDetail(18_004))! }), 'risk'],

  [pages.creditDetails, { creditId: 3001 }],
  [pages.creditDetailsGuarantee, { creditId: 3001 }],
  [pages.creditRetrieveOrder, { creditId: 3001 }],
  [pages.preGrtDialog, { preGrtId: 20_001 }],
  [pages.commonOverruleDialog, async () => ({ ...(await application(3005)()), overruleType: 5 }), 'risk'],
  [pages.personLiableOverruleSelectionDialog, application(3002), 'leader'],
)
