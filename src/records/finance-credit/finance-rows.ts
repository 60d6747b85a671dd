/*
 * Describes how a finance credit and its parts appear on screen: customers, warehouses, banks,
 * reports, guarantees, the risk meeting and its votes. The rows and columns are plain descriptions
 * that read from the record they are given; nothing here loads data. Sets that depend on the
 * credit or on a running number are made by functions, the others are constants. Many missing
 * values become "--", while rows that make no sense without their value are hidden by `when`.
 */
import { dial } from '@/host/dial'
import { toast } from '@/host/dialogs'
import { openPage } from '@/host/windows'
import type {
  FinanceCreditApplication,
  FinanceCreditBank,
  FinanceCreditCustomer,
  FinanceCreditGuarantee,
  FinanceCreditWarehouse,
} from '@/api/finance-credit'
import { fixed, dashIfZero, blankIfMissing, percent, plain, wanYuan } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { creditRiskMeeting } from '@/module/credit/pages'
import {
  investigateReportDetails,
  warehouseInfoCollectDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { warehouseDetail } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { termRows } from '@/records/credit/guarantee-rows'
import { evidenceRows } from '@/records/credit/links'
import { cooperationModeList } from '@/records/logistics-credit/codes'
import { levelText } from '@/records/meeting/codes'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import type { ValueColumn } from '@/ui/table/columns'
import { openCustomerInNewWindow } from '../customer/open-customer'
import { totalsOf } from './finance-subject'

type Credit = FinanceCreditApplication
type Meeting = NonNullable<Credit['proRiskMeetingOnline']>

/**
 * Takes `unknown` so that it can serve directly as the `as` of a column or row. A mode without an
 * option text gives "--".
 */
export const cooperationMode = (mode: unknown) => optionText(cooperationModeList, mode) ?? '--'

/** Makes a row with a person; a tap calls him. */
const personRow = (
  name: 'depTrusteeName' | 'cooperateDepTrusteeName',
  mobile: 'depTrusteeMobile' | 'cooperateDepTrusteeMobile',
): FieldRow<Credit> => ({
  label: '业务经办',
  value: name,
  when: (credit) => !!credit[name],
  calls: true,
  // A number made up only of spaces trims to "" and counts as missing, so the tap shows a message
  // instead of dialling.
  open: (credit) =>
    credit[mobile]?.trim() ? dial(credit[mobile]) : toast(`暂无${credit[name] || '--'}联系方式`),
})

const MAX_NAMES = 2
/** Customers and status of a credit. Only the first two customers are named; the tab 基本信息 lists all. */
export const headRows: FieldRow<Credit>[] = [
  {
    label: '授信客户',
    value({ creditList = [] }) {
      const names = creditList.slice(0, MAX_NAMES).map(({ customerName }) => customerName)
      // `+` binds tighter than `||`, so "--" replaces the whole text only if it is empty. Three
      // customers A, B and C give A, B and "等 3 家" on separate lines: the number is that of all
      // customers, not of those left out.
      return names.join('\n') + (creditList.length > MAX_NAMES ? `\n等 ${creditList.length} 家` : '') || '--'
    },
  },
  { label: '当前状态', value: 'statusDesc', as: orDashes, tone: 'state' },
]

/**
 * An approved total of 0 loses its unit, so that no 万元 follows the dash. The applied total keeps
 * its unit even at 0.
 */
export function amountsOf(credit: Credit) {
  const { applied, approved } = totalsOf(credit)
  return [
    { label: '申请总额', amount: fixed(applied), unit: '万元' },
    {
      label: '审批总额',
      amount: dashIfZero(fixed)(approved),
      unit: Number(approved) ? '万元' : '',
      tone: 'highlight' as const,
    },
  ]
}

export const factRows: FieldRow<Credit>[] = [
  { label: '授信单号', value: 'reqCode', as: orDashes },
  {
    label: '申请部门',
    value: ({ companyName, depName }) => `${companyName || '--'} - ${depName || '--'}`,
  },
  personRow('depTrusteeName', 'depTrusteeMobile'),
  { label: '业务抬头', value: 'businessup', as: orDashes },
  { label: '协办部门', value: 'cooperateDepName', when: ({ cooperateDepName }) => !!cooperateDepName },
  personRow('cooperateDepTrusteeName', 'cooperateDepTrusteeMobile'),
  { label: '风控级别', value: ({ riskLevel, riskLevelName }) => riskLevelName ?? levelText(riskLevel) },
  { label: '申请客户数', value: ({ applyCstmrTotal }) => `${applyCstmrTotal || 0} 家` },
  {
    label: '准入客户数',
    // A missing count becomes NaN, which isn't above 0, so it shows "--" just as 0 does. The row
    // for applicants shows "0 家" instead.
    value: ({ approveCstmrTotal }) =>
      Number(approveCstmrTotal) > 0 ? `${Number(approveCstmrTotal)} 家` : '--',
  },
]

/**
 * Goods of a customer that were granted credit, marked by `isCredit` 1.
 */
const credited = ({ goodsList = [] }: FinanceCreditCustomer) =>
  goodsList.filter(({ isCredit }) => same(isCredit, 1))
/**
 * Names are separated by commas. Missing or empty goods give "", which lets callers put "--" in
 * its place with `||`.
 */
const namesOf = (goods: FinanceCreditCustomer['goodsList'] = []) =>
  goods.map(({ materialCategoriesName }) => materialCategoriesName).join()

/** Details of a customer that have no room in the table of customers. */
export const customerRows = ({ warehouseCreditCount }: Credit): FieldRow<FinanceCreditCustomer>[] => {
  // Number() matters here because the text "0" would be truthy. A count of 2 means that categories
  // come from `goodsList`; 0 or a missing count means that they come from `categoryNames`.
  const inParts = !!Number(warehouseCreditCount)
  return [
    { label: '状态', value: 'statusDesc', as: orDashes, tone: 'state' },
    {
      label: '品类',
      value: ({ goodsList, categoryNames }) => (inParts ? namesOf(goodsList) : categoryNames) || '--',
    },
    {
      label: '已授信品类',
      value: (customer) => namesOf(credited(customer)),
      tone: 'good',
      // Hidden if no goods were granted, since the value would be an empty text.
      when: (customer) => inParts && credited(customer).length > 0,
    },
    { label: '服务费率（年化）', value: 'serivceRate', as: blankIfMissing(percent, '--') },
    { label: '担保', value: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? '有' : '无') },
    {
      label: '客户部准入意见',
      value: ({ admit, admitOpinion = '' }) => `${same(admit, 1) ? '同意' : '不同意'}, ${admitOpinion}`,
      // Only 1 and 0 are answers. Without this check, a customer with any other `admit` would be
      // shown as 不同意.
      when: ({ admit }) => same(admit, 1) || same(admit, 0),
    },
  ]
}

/**
 * `number` only goes into the label: 2 gives "仓库2".
 */
export const warehouseRows = (number: number): FieldRow<FinanceCreditWarehouse>[] => [
  {
    label: `仓库${number}`,
    value: 'warehouseName',
    open: ({ warehouseId }) => openPage(warehouseDetail, { warehouseId }),
  },
  {
    label: '授信',
    // The text is fixed; `when` decides whether it appears.
    value: () => '已授信仓库',
    tone: 'good',
    when: ({ countCredit }) => same(countCredit, 1),
  },
  { label: '仓库类型', value: 'warehouseType', as: orDashes },
  { label: '业务类型', value: 'bzType', as: orDashes },
  { label: '所属供应商', value: 'customerName', as: orDashes },
  { label: '区域', value: 'bigArea', as: orDashes },
]

/**
 * Shared by the applied and the approved amount of a bank, so both treat zero alike.
 */
const asked = dashIfZero((amount) => wanYuan(amount, plain))
const percentRow = (
  label: string,
  value: 'financingRatio' | 'closingLine' | 'warningLine',
): FieldRow<FinanceCreditBank> => ({
  label,
  value,
  as: percent,
  // A ratio that is missing or the number 0 hides the row rather than showing an empty percentage.
  when: (bank) => !!bank[value],
})

export const bankRows = (number: number): FieldRow<FinanceCreditBank>[] => [
  { label: `银行${number}`, value: 'bankName', as: orDashes },
  { label: '合作模式', value: 'cooperationMode', as: cooperationMode },
  { label: '银行费率', value: 'serivceRate', as: orDashes },
  { label: '申请银行额度', value: 'applyMoney', as: asked },
  { label: '审批银行额度', value: 'approvedMoney', as: asked },
  percentRow('融资比例', 'financingRatio'),
  percentRow('强制平仓线', 'closingLine'),
  percentRow('预警线', 'warningLine'),
]

/**
 * Drops missing and empty parts first, so no stray hyphen remains: "A" and undefined give "A", not
 * "A-".
 */
const joined = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('-')

export const reportRows: FieldRow<NonNullable<Credit['investReportList']>[number]>[] = [
  {
    label: '项目基本信息采集表',
    value: ({ customerName, reportCode }) => joined(customerName, reportCode),
    open: ({ id }) => openPage(investigateReportDetails, { investId: id }),
  },
]
export const warehouseFormRows: FieldRow<FinanceCreditWarehouse>[] = [
  {
    label: '仓库信息表',
    value: ({ warehouseInfoCode, warehouseName }) => joined(warehouseInfoCode, warehouseName),
    open: ({ warehouseInfoId }) => openPage(warehouseInfoCollectDetails, { investId: warehouseInfoId! }),
  },
]

/** Links to the investigation and visit records of a customer or guarantor. */
export const materialRows = evidenceRows(() => false)

/**
 * Value of `creditVariety` for a guarantee by a company. Any other value is shown as a personal
 * one.
 */
const COMPANY = 4
export const guaranteeRows: FieldRow<FinanceCreditGuarantee>[] = [
  {
    label: '担保方',
    value: 'customerName',
    open: openCustomerInNewWindow,
    // Persons have no customer view to open here, and `openCustomer` does nothing without an id,
    // so the link is offered only for companies that have one.
    canOpen: ({ creditVariety, customerId }) => same(creditVariety, COMPANY) && !!customerId,
  },
  {
    label: '额度/类型',
    value: ({ guaranteeMoney, creditVariety }) =>
      `${wanYuan(guaranteeMoney)} / ${same(creditVariety, COMPANY) ? '公司担保' : '个人担保'}`,
  },
  ...termRows,
  ...materialRows,
]

export const meetingRows: FieldRow<Meeting>[] = [
  {
    label: '风控会单号',
    value: 'meetingCode',
    open: ({ id }) => openPage(creditRiskMeeting, { meetingId: id }),
  },
  { label: '标题', value: 'title', as: orDashes },
  { label: '风控级别', value: 'level', as: levelText },
  { label: '表决结果', value: 'result', as: orDashes, tone: 'state' },
  {
    label: '发起/日期',
    // Creator and date fall back separately, so a meeting without a creator still shows its date:
    // "-- / " and then the day.
    value: ({ createBy, meetingDate }) => `${createBy?.userName || '--'} / ${day(meetingDate) || '--'}`,
  },
  { label: '与会人员', value: 'attendParticipantsNames', as: orDashes },
  { label: '听会人员', value: 'participantsNames', as: orDashes },
]
/**
 * `NonNullable` and `[number]` take the type of a single vote from the optional array in the
 * credit, so the columns follow changes to that type.
 */
export const voteColumns: ValueColumn<NonNullable<Credit['riskMeetingOnlineRecords']>[number]>[] = [
  { label: '姓名', value: 'participantName', as: orDashes, text: true },
  { label: '表决', value: 'result', as: orDashes, tone: 'state', text: true },
  { label: '意见说明', value: 'decorateContent', as: orDashes, text: true, width: 180 },
]
