/*
 * Builds the lists of risk-control summaries and meetings, which offer the same filters but load
 * from different endpoints. Each call of riskControlLists makes the filters anew and preselects
 * the first kind of credit that the user may see. A row opens the details of its record, while
 * cells of a summary can lead to its credit application or its daily tracking. Summaries also have
 * an action that reminds others and then refreshes the messages.
 */
import { fire, openPage } from '@/host/windows'
import { getCompanyList } from '@/api/customer-lists'
import { urgeRemind } from '@/api/message'
import {
  getCreditRiskMeetingList,
  getMeetingSummaryList,
  type RiskControlFilter,
  type RiskControlRecord,
  type RiskMeetingRecord,
} from '@/api/risk-control'
import { findDepsForRisk } from '@/api/user'
import { dashIfZero, wan } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { BusiTypeEnum } from '@/common/global-enumerate'
import { same, type Id } from '@/common/types'
import { logisticsDailyTrackDetails } from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { message } from '@/module/message/pages'
import { summaryRecord, summaryState } from '@/records/credit/summary-actions'
import { openCredit } from '@/records/meeting/open-credit'
import type { RecordAction } from '@/ui/actions/record-action'
import { codeOptions, dictOptions, toOptions, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { meetingSummaryDetails, riskControlMeetingDetails } from './pages'

/** Kinds of credit that the user may see. Without any privilege he is offered logistics credits. */
function creditKinds() {
  const user = app.getUser()
  const trade = user.isPrivilege('customer-credit')
  // Logistics credits are the fallback when the customer privilege is missing, so at least one
  // kind is offered. The filter relies on this when it takes the first option as its start value.
  const logistics = user.isPrivilege('logistics-credit') || !trade
  return [...codeOptions(trade ? '0 客户授信' : ''), ...codeOptions(logistics ? '1 物流授信' : '')]
}

const filter = (): { fields: QueryField<RiskControlFilter>[] } => ({
  fields: [
    {
      label: '授信类型',
      field: 'meetingType',
      control: 'choice',
      options: creditKinds,
      start: creditKinds()[0]!.value,
    },
    {
      label: '公司',
      field: 'companyId',
      control: 'choice',
      options: async () => toOptions(await getCompanyList(), 'companyName'),
    },
    {
      label: '部门',
      field: 'depId',
      control: 'choice',
      options: async () => toOptions(await findDepsForRisk(), 'depName'),
    },
    { label: '客户名称', field: 'customerName', control: 'text' },
    { label: '会议主题', field: 'theme', control: 'text' },
    {
      label: '风控级别',
      field: 'riskLevel',
      control: 'choice',
      options: () => dictOptions('risk_ctrl_level'),
    },
    { label: '会议日期', field: 'startDate', until: 'endDate', control: 'days' },
  ],
})
const levelText = (level: unknown) => app.getCrmDictDataLabel('risk_ctrl_level', level as Id)

/** Id of the application that a summary is about. `creditVariety` says which field contains it. */
const creditOf = ({ creditVariety, proCreditBasicInfo, proCreditLogisticsInfo }: RiskControlRecord) =>
  ({ 0: proCreditBasicInfo, 1: proCreditLogisticsInfo })[Number(creditVariety)]?.id

const urge: RecordAction<RiskControlRecord> = {
  title: '催办',
  // Only the creator may urge, and not in status 0 or 2. Number() makes a status sent as "2" count
  // as 2. A status that is undefined becomes NaN, which is not in the list, so the action stays
  // available.
  when: ({ createBy, recordStatus }) =>
    same(createBy?.id, app.getUser().crmUserId) && ![0, 2].includes(Number(recordStatus)),
  record: ({ id }) => summaryRecord(id),
  choices: [
    {
      title: '催办',
      send: ({ id }) => urgeRemind(id, BusiTypeEnum.PRO_CREDIT_RISK_CTRL),
      done: '执行催办成功',
      // The messages are refreshed only after a successful reminder.
      changed: (_, done) => done && fire(message, 'refreshList'),
    },
  ],
}

/** A function, because the filters depend on the privileges of the signed-in user. */
export const riskControlLists = () => ({
  summaries: listKind({
    title: '风控纪要',
    filter: filter(),
    load: getMeetingSummaryList,
    // A summary without basic credit information, or without a customer name in it, is listed by
    // its record code.
    name: ({ proCreditBasicInfo, recordCode }: RiskControlRecord) =>
      proCreditBasicInfo?.customerName ?? recordCode,
    rows: [
      {
        label: '授信单号',
        // The operator || also replaces an empty code. With creditVariety 1, an id in
        // proCreditLogisticsInfo and no basic information, the cell reads "查看授信" and still leads
        // to the application. Without an id it is empty.
        value: (summary) => summary.proCreditBasicInfo?.creditCode || (creditOf(summary) ? '查看授信' : ''),
        canOpen: (summary) => !!creditOf(summary),
        // The id is asserted here because canOpen requires the same id.
        open: (summary) => openCredit(summary.creditVariety, creditOf(summary)!),
      },
      {
        label: '审批额度',
        value: ({ proCreditBasicInfo }) => dashIfZero(wan)(proCreditBasicInfo?.approveMoney),
      },
      { label: '风控级别', value: ({ proCreditBasicInfo }) => levelText(proCreditBasicInfo?.riskCtrlLevel) },
      { label: '会议时间', value: ({ meetingDate }) => day(meetingDate) },
      {
        label: '日常跟踪',
        value: ({ dailyTrack }) => dailyTrack?.trackCode,
        when: ({ dailyTrack }) => !!dailyTrack,
        // Relies on the condition above, which hides the cell when there is no daily tracking.
        open: ({ dailyTrack }) => openPage(logisticsDailyTrackDetails, { investId: dailyTrack!.id }),
      },
      { label: '状态', value: summaryState, tone: 'state' },
    ],
    open: ({ id }) => openPage(meetingSummaryDetails, { creditRiskId: id }),
    actions: [urge],
  }),
  meetings: listKind({
    title: '风控会议',
    filter: filter(),
    load: getCreditRiskMeetingList,
    // A missing theme becomes an empty name, not "undefined".
    name: ({ theme = '' }: RiskMeetingRecord) => theme,
    rows: [
      { label: '风控级别', value: 'riskLevel', as: levelText },
      { label: '创建时间', value: ({ createDate }) => day(createDate) },
    ],
    open: ({ id }) => openPage(riskControlMeetingDetails, { creditRiskId: id }),
  }),
})
