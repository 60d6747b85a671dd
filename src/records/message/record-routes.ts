import type { Page } from '@/host/pages'
import { fire, openPage, type OpenOptions } from '@/host/windows'
import { toast } from '@/host/dialogs'
import { getCreditRiskdetail } from '@/api/risk-control'
import {
  getCreditDetailsForMessage,
  getCreditDetailsForNotifyMessage,
  getCustomerDetailsForMessage,
  getCustomerDetailsForNotifyMessage,
  getOverdueDetailsForMessage,
  type MessageItem,
  type MessageKey,
} from '@/api/message'
import { findInterviewDetailById } from '@/api/visit'
import { getMonth } from '@/common/dates'
import {
  BusiTypeEnum as Busi,
  LogisticsInvestigateTabIndexEnum as Tab,
  MessageTypeEnum,
} from '@/common/global-enumerate'
import type { MessageRef } from '@/common/process-back-for-message'
import { same, type Id } from '@/common/types'
import { clientOverdueMthly } from '@/module/client-overdue-mgt/client-overdue-mthly/pages'
import { receivablesDailyCircumstances } from '@/module/client-overdue-mgt/pages'
import { creditDetailNew, creditRiskMeeting, creditTempDetail } from '@/module/credit/pages'
import { customerBasicInfo, customerDetailNew } from '@/module/customer/customer-detail/pages'
import { inspectDetail2 } from '@/module/customer/inspect-detail/pages'
import { visitedDetail } from '@/module/customer/visited-detail/pages'
import { gradeDetail } from '@/module/grade-manage/pages'
import { taskDetail } from '@/module/interview/task-detail/pages'
import { itineraryList } from '@/module/itinerary/itinerary-list/pages'
import { leaderInterviewEdit } from '@/module/itinerary/leader-interview/pages'
import { supplierCheck, warehouseCheck } from '@/module/logistics-contract/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { logisticsFinanceDetail } from '@/module/logistics-finance/pages'
import {
  creditInvestigateDetails,
  investApplyDetail,
  investigateReportDetails,
  logisticsInterviewDetails,
  logisticsInventoryDetails,
  warehouseInfoCollectDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { main } from '@/module/main/pages'
import { meetingDetail } from '@/module/manage/meeting/pages'
import { creditRetrieveDetail } from '@/module/office/office-detail/pages'
import { riskControlMeetingDetails } from '@/module/risk-control-management/pages'
import { supplyChainDetail } from '@/module/supply-chain-credit/pages'
import { visitPage } from '@/records/visit/open-visit'
import { lookUp } from '@/ui/data/look-up'

/** Place where the user tapped a message: a push notification, the message centre, or the card on the home page. */
export type MessageSource = 'push' | 'centre' | 'card'

interface Tapped {
  message: MessageItem
  /** Id of the business record. */
  id: Id
  /** True for a to-do item, false for a message that is only to be read. */
  toDo: boolean
  source: MessageSource
  /** Extras that tell the page from which message it was opened. */
  ref: MessageRef
}

/**
 * Returns a function that opens the page of a message. Returns `undefined` if nothing is to open; the user has then
 * been told why.
 */
type Route = (tapped: Tapped) => (() => void) | undefined | Promise<(() => void) | undefined>

const to =
  <Extras extends object>(page: Page<Extras>, extras: Extras, options?: OpenOptions) =>
  () =>
    openPage(page as Page, extras, { reload: true, ...options })

/** Tells the user that there is no page for a message */
export const openNothing = () => toast('此消息仅供查看，没有可打开的页面')

export const refreshBadge = () => fire(main, 'buildMessageCount')

/**
 * Returns the record of a message, or shows "该消息的业务记录已不存在". Some answers come as an empty record: `name` is a field
 * that only a real one has. `undefined` as answer means that the request failed or that the user has done something
 * else, so there is no toast.
 */
export function stillThere<Answer>(answer: Answer | null | undefined, name?: keyof Answer & string) {
  if (answer && (!name || String(answer[name] ?? ''))) return answer
  if (answer !== undefined) toast('该消息的业务记录已不存在')
  return undefined
}

/** Loads the record of a message, which also marks the message as read. In lists a waiting dialog is shown. */
async function recordOf<Answer>(
  { message, id, toDo, source }: Tapped,
  name: keyof Answer & string,
  forNotification: (id: Id, key: MessageKey) => Promise<Answer | null>,
  forList: (key: MessageKey) => Promise<Answer | null>,
): Promise<Answer | undefined> {
  const key = { msgId: message.id, msgType: toDo ? MessageTypeEnum.Remind : MessageTypeEnum.Read }
  const answer = await (source === 'push'
    ? lookUp(() => forNotification(id, key), { window: null })
    : lookUp(() => forList(key), { wait: '' }))
  const found = stillThere(answer, name)
  if (found && source === 'push') refreshBadge()
  return found
}

/** Loads data that the message itself doesn't contain. */
const ask = <Answer>(source: MessageSource, request: () => Promise<Answer>) =>
  lookUp(request, { wait: '', window: source === 'push' ? null : undefined })

const credit: Route = async (tapped) => {
  const found = await recordOf(tapped, 'id', getCreditDetailsForNotifyMessage, getCreditDetailsForMessage)
  return found && to(creditDetailNew, { creditId: found.id, ...tapped.ref })
}

const customer: Route = async (tapped) => {
  const found = await recordOf(tapped, 'id', getCustomerDetailsForNotifyMessage, getCustomerDetailsForMessage)
  if (!found) return undefined
  const { id: custId, customerName: custName, customerType, classifyFirst } = found
  const extras = { custId, custName, customerType, classifyFirst, ...tapped.ref }
  return tapped.source === 'push' ? to(customerDetailNew, extras) : to(customerBasicInfo, extras)
}

const overdue: Route = async (tapped) => {
  const found = await recordOf(
    tapped,
    'overdueReportName',
    (id, key) => getOverdueDetailsForMessage(key, id),
    getOverdueDetailsForMessage,
  )
  if (!found) return undefined
  const { overdueReportName, depId, depName } = found
  return to(clientOverdueMthly, {
    year: getMonth(-1, true),
    overdueReportName,
    depId,
    depName,
    ...tapped.ref,
  })
}

/** The summary of a risk-control meeting is a tab on the page of its credit. */
const summary: Route = async ({ message, id, ref, source }) => {
  if (message.url?.includes('creditRiskCtrlFinishedList')) {
    return to(creditDetailNew, { creditId: id, idx: 4, ...ref })
  }
  const found = stillThere(await ask(source, () => getCreditRiskdetail(id)), 'creditId')
  if (!found) return undefined
  const page = same(found.creditVariety, 1) ? logisticsCreditDetailNew : creditDetailNew
  return to(page, { creditId: found.creditId, idx: 4, ...ref })
}

/** Loads the visit, because only its type tells which page shows it: answers to tasks have their own. */
const visit: Route = async ({ id, ref, source }) => {
  const found = stillThere(await ask(source, () => findInterviewDetailById(id)))
  return found && to(visitPage(found.proCstmrInterviewDetail.interviewType), { interviewId: id, ...ref })
}

/** Applications for leaders' visits, either to be submitted again or to be decided. */
const leaderVisit: Route = ({ message: { operateName } }) =>
  operateName === '提交领导走访申请'
    ? to(leaderInterviewEdit, { cleanRemind: '1' })
    : operateName === '领导审核走访申请'
      ? to(itineraryList, { tabIndex: '2' })
      : openNothing

const logisticsCredit: Route = ({ id, ref, source }) =>
  to(logisticsCreditDetailNew, { creditId: id, ...ref }, { fresh: source === 'card' })

const investigation =
  (page: Page<{ investId: Id; index?: number } & MessageRef>, pending: number, processed: number): Route =>
  ({ id, ref, toDo }) =>
    to(page, { investId: id, index: toDo ? pending : processed, ...ref })

/** Routes for to-do items and for messages that are only to be read. */
const shared: Record<string, Route> = {
  [Busi.PRO_CREDIT_BASIC_INFO]: credit,
  [Busi.PRO_CSTMR_REQUISITION]: customer,
  [Busi.PRO_CREDIT_RISK_CTRL]: summary,
  [Busi.PRO_CREDIT_LOGISTICS_INFO]: logisticsCredit,
  [Busi.PRO_LOGISTICS_INVEST]: investigation(
    creditInvestigateDetails,
    Tab.InvestPending,
    Tab.InvestProcessed,
  ),
  [Busi.PRO_LOGISTICS_INVEST_REPORT]: investigation(
    investigateReportDetails,
    Tab.InvestReportPending,
    Tab.InvestReportProcessed,
  ),
  [Busi.PRO_LOGISTICS_INVENTORY]: investigation(
    logisticsInventoryDetails,
    Tab.InventoryPending,
    Tab.InventoryProcessed,
  ),
  [Busi.PRO_LOGISTICS_WAREHOUSE]: investigation(
    warehouseInfoCollectDetails,
    Tab.WarehousePending,
    Tab.WarehouseProcessed,
  ),
  [Busi.PRO_LOGISTICS_INTERVIEW_DETAIL]: ({ id, ref }) =>
    to(logisticsInterviewDetails, { investId: id, ...ref }),
  [Busi.PRO_QUOTA_RECYCLE]: ({ id, ref }) => to(creditRetrieveDetail, { creditId: id, ...ref }),
}

const toDoRoutes: Record<string, Route> = {
  ...shared,
  [Busi.PRO_CSTMR_INTERVIEW_TASK]: ({ id, ref }) => to(taskDetail, { taskId: id, ...ref }),
  [Busi.PRO_CSTMR_INTERVIEW_DETAIL]: visit,
  [Busi.PRO_CSTMR_INVEST]: ({ id, ref }) => to(inspectDetail2, { investId: id, ...ref }),
  [Busi.PRO_RISK_MEETING_ONLINE]: ({ id, ref, source }) =>
    to(creditRiskMeeting, { meetingId: id, ...(source === 'push' && { ...ref, fromSource: 1 }) }),
  [Busi.PRO_CREDIT_TEMPORARY]: ({ id }) => to(creditTempDetail, { bussId: id }),
  [Busi.PRO_LOGISTICS_FINANCE_CREDIT]: ({ id }) => to(logisticsFinanceDetail, { bussId: id }),
  [Busi.PRO_CREDIT_CHAIN]: ({ id }) => to(supplyChainDetail, { reqId: id }),
  [Busi.PRO_LOGISTICS_OA_CONTRACT]: ({ id }) => to(warehouseCheck, { bussId: id }),
  [Busi.PRO_LOGISTICS_CONTRACT_SUPPLIER]: ({ id }) => to(supplierCheck, { bussId: id }),
  [Busi.PRO_GRADE_MAIN]: ({ id }) => to(gradeDetail, { reqId: id }),
  [Busi.PRO_LOGISTICS_INVEST_APPLY]: ({ id }) => to(investApplyDetail, { busId: id }),
}

const readRoutes: Record<string, Route> = {
  ...shared,
  [Busi.PRO_CSTMR_INTERVIEW_TASK]: ({ id, ref }) => to(visitedDetail, { interviewId: id, ...ref }),
  [Busi.PRO_OVERDUE]: overdue,
  [Busi.PRO_CREDIT_RISK_MEETING]: ({ id, ref }) =>
    to(riskControlMeetingDetails, { creditRiskId: id, ...ref }),
  [Busi.PRO_DAILY_REPORT_DETAIL]: ({ id, ref }) =>
    to(receivablesDailyCircumstances, { detailId: id, ...ref }),
}

/** Additional routes for messages tapped in these places. */
const special: Record<MessageSource, { toDo: Record<string, Route>; read: Record<string, Route> }> = {
  push: { toDo: {}, read: {} },
  centre: {
    toDo: { [Busi.PRO_CSTMR_INTERVIEW_APPLICATION]: leaderVisit },
    read: { [Busi.PRO_MANAGEMENT_MEETING]: ({ id, ref }) => to(meetingDetail, { meetingId: id, ...ref }) },
  },
  card: {
    toDo: { [Busi.PRO_CSTMR_INTERVIEW_APPLICATION]: leaderVisit, pro_credit_main_contract: credit },
    read: {},
  },
}

/** Routes that load the record, which already marks the message as read. */
export const readByAsking = new Set([credit, customer, overdue])

/** Returns the route for a message, or `undefined` if it has no page. */
export const routeOf = ({ busiType }: MessageItem, source: MessageSource, toDo: boolean): Route | undefined =>
  special[source][toDo ? 'toDo' : 'read'][busiType] ?? (toDo ? toDoRoutes : readRoutes)[busiType]
