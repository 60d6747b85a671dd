/*
 * Describes the lists of a customer's logistics records: how each is requested, summed up, shown
 * and opened. The list component calls `load` with the customer, the paging and, for most lists, a
 * year; each `load` renames or converts these for its own request. The answer then goes to `head`
 * for the summary line and to `name`, `tags` and `rows` for the cards. `recordLists` gathers five
 * of the lists under the settings of their pages and marks those that can be narrowed by year.
 */
import { openPage } from '@/host/windows'
import { getCustomerCreditGrtList } from '@/api/customer-records'
import { getCustomerLogisticsManualPage, type LogisticsCreditRow } from '@/api/logistics-credit'
import { getInterviewDetailListByCustId, type LogisticsVisitFilter } from '@/api/logistics-interview'
import { findInventoriesByCustomerId } from '@/api/logistics-inventory'
import { findLogisticsInvests } from '@/api/logistics-invest'
import { findInvestReports } from '@/api/logistics-invest-report'
import { firstGiven, ownDecimals, plain, sum, wan, wanTons, type Amount } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { same, type PageQuery } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import {
  creditInvestigateDetails,
  investigateReportDetails,
  logisticsInterviewDetails,
  logisticsInventoryDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { daysOf, type OfCustomer } from '@/records/customer/of-customer'
import { warehouseReportRows } from '@/records/logistics-record/inventories'
import { logisticsVisitTypeList } from '@/records/visit/codes'
import { orDashes } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'

/**
 * States that `head` counts as in use. A state in neither this list nor `ENDED` counts as awaiting
 * approval, so a new state falls into that group until it is added to one of the two.
 */
const IN_USE = [9, 10, 16, 99]
/**
 * Rows in these states stay in the list but are left out of both figures in `head`.
 */
const ENDED = [1, 11, 12]

/**
 * The caller chooses which amount to add up. Two rows with amounts of 100 and 50 give "2笔 / " and
 * then 150 as formatted by `wan`.
 */
const countAndSum = (rows: readonly LogisticsCreditRow[], money: 'approveMoney' | 'applyMoney') =>
  `${rows.length}笔 / ${wan(sum(rows.map((row) => row[money])))}`

/** Approved amount, or else the sum of the requested ones. */
const amountOf = (approved: Amount, ...applied: Amount[]) => firstGiven(approved, sum(applied))

/**
 * The page size is large because `head` counts and adds only the rows it is given.
 */
const credits = listKind({
  title: '物流授信',
  // Taking `year` out of the query keeps it from being sent under its own name as well; this
  // request knows it as `queryYearForMB`.
  load: ({ customerId, year, ...page }: OfCustomer & PageQuery) =>
    getCustomerLogisticsManualPage({ ...page, customerId, queryYearForMB: year }),
  size: 9999,
  wait: '加载中',
  // Splits the rows by state. Of three rows in states 9, 1 and 5, the first is in use, the second
  // has ended and is not counted, and the third is awaiting approval. `Number` is needed because
  // `includes` compares strictly and would not match a state sent as text. A row without a state
  // counts as awaiting approval.
  head(_, __, rows) {
    const isIn = (states: number[]) => (row: LogisticsCreditRow) => states.includes(Number(row.creditStatus))
    return (
      `正常使用：${countAndSum(rows.filter(isIn(IN_USE)), 'approveMoney')}\n` +
      `审批中：${countAndSum(
        rows.filter((row) => !isIn([...IN_USE, ...ENDED])(row)),
        'applyMoney',
      )}`
    )
  },
  name: ({ creditCode }) => creditCode,
  tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
  rows: [
    {
      label: '总额/重量',
      // Money and weight choose between approved and requested separately. With no approved
      // amount, a request of 300 and a temporary one of 50 show as 350.
      value: (row) =>
        `${wan(amountOf(row.approveMoney, row.applyMoney, row.temporaryMoney), ownDecimals)} / ` +
        wanTons(amountOf(row.approveWeight, row.applyWeight, row.temporaryWeight), ownDecimals),
    },
    {
      label: '临额/有效期',
      value: ({ temporaryMoney, temporaryWeight, expiryDate }) =>
        `${wan(temporaryMoney, ownDecimals)} / ${wanTons(temporaryWeight, ownDecimals)} -- ${day(expiryDate)}`,
      // The temporary amount has a row of its own only while its status is 0.
      when: ({ temporaryStatus }) => same(temporaryStatus, 0),
    },
    { label: '品种', value: 'variety' },
    { label: '仓库/港口', value: ({ warehouse }) => warehouse || '--' },
    { label: '授信有效期', value: 'expiryDate', as: orDashes },
    { label: '授信单位', value: 'depName' },
    { label: '状态', value: 'creditStatusName', tone: 'state' },
  ],
  open: ({ id }) => openPage(logisticsCreditDetailNew, { creditId: id }),
})

/**
 * Lists stocktaking reports. The year applies to the date of creation.
 */
const inventories = listKind({
  title: '盘点报告',
  // The request takes a first and a last day instead of a year, so `year` is removed and `daysOf`
  // supplies both. The names differ from those in `ofYear`, which therefore can't be used here.
  load({ customerId, year, ...page }: OfCustomer & PageQuery) {
    const [createStartTime, createEndTime] = daysOf(year)
    return findInventoriesByCustomerId({ ...page, customerId, createStartTime, createEndTime })
  },
  size: 999,
  wait: '加载中',
  head: (count) => `共${count}个`,
  name: ({ inventoryName }) => inventoryName,
  rows: warehouseReportRows,
  open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
})

/**
 * Has its own filter with a range of days and so goes without the choice of year in `recordLists`.
 */
const visits = listKind({
  title: '物流走访',
  filter: {
    title: '走访查询',
    fields: [
      {
        label: '走访客户',
        field: 'customerName',
        control: 'text',
        placeholder: '请输入客户名称关键字',
      },
      { label: '走访类型', field: 'interviewType', control: 'choice', options: logisticsVisitTypeList },
      { label: '走访日期', field: 'interviewStartTime', until: 'interviewEndTime', control: 'days' },
    ],
  },
  // Passes on only the customer and the filter fields; paging and `year` are dropped.
  load: ({
    customerId,
    customerName,
    interviewType,
    interviewStartTime,
    interviewEndTime,
  }: OfCustomer & LogisticsVisitFilter) =>
    getInterviewDetailListByCustId({
      customerId,
      customerName,
      interviewType,
      interviewStartTime,
      interviewEndTime,
    }),
  wait: '加载中',
  head: (count) => `共${count}次`,
  name: ({ proLogisticsInterviewDetail: visit }) => visit.interviewCode,
  rows: [
    { label: '时间', value: ({ proLogisticsInterviewDetail: visit }) => day(visit.interviewDate) },
    {
      label: '走访类型',
      // The row holds only a code for the type of visit; the label comes from the app's
      // dictionary.
      value: ({ proLogisticsInterviewDetail: visit }) =>
        app.getCrmDictDataLabel('interview_type_logistics', visit.interviewType),
    },
    { label: '二级部门', value: 'createDepName' },
    {
      label: '状态',
      value: ({ proLogisticsInterviewDetail: visit }) => visit.interviewStatusDesc,
      tone: 'state',
    },
  ],
  // The id to open is that of the nested visit, not a field of the row.
  open: ({ proLogisticsInterviewDetail: { id } }) => openPage(logisticsInterviewDetails, { investId: id }),
})

/** Converts `year` to the dates that the server expects. */
const ofYear = ({ customerId, year, ...page }: OfCustomer & PageQuery) => {
  // Investigations and reports share this conversion because both requests use these two names for
  // the range.
  const [investStartTime, investEndTime] = daysOf(year)
  return { ...page, customerId, investStartTime, investEndTime }
}

const investigations = listKind({
  title: '物流资信调查表',
  load: (query: OfCustomer & PageQuery) => findLogisticsInvests(ofYear(query)),
  size: 9999,
  wait: '加载中',
  head: (count) => `共${count}份`,
  name: ({ investCode }) => investCode,
  rows: [
    {
      label: '考察人/时间',
      // Dashes stand in for missing staff, so that the date after the slash keeps its place.
      value: ({ ourMeetingStaff, createDate }) => `${ourMeetingStaff || '--'} / ${day(createDate)}`,
    },
    { label: '二级部门', value: 'createDepName' },
    { label: '状态', value: 'investStatusDesc', tone: 'state' },
  ],
  open: ({ id }) => openPage(creditInvestigateDetails, { investId: id }),
})

const reports = listKind({
  title: '储运类考察报告',
  load: (query: OfCustomer & PageQuery) => findInvestReports(ofYear(query)),
  size: 9999,
  wait: '加载中',
  head: (count) => `共${count}份`,
  name: ({ reportCode }) => reportCode,
  rows: [
    {
      label: '考察人/时间',
      // A missing name leaves the part before the slash empty.
      value: ({ investUserName, createDate }) => `${investUserName ?? ''} / ${day(createDate)}`,
    },
    { label: '二级部门', value: 'requireDepName' },
    { label: '状态', value: 'reportStatusDesc', tone: 'state' },
  ],
  open: ({ id }) => openPage(investigateReportDetails, { investId: id }),
})

/** Guarantees that the customer gives for credits of other companies. */
export const guarantees = listKind({
  title: '担保',
  // Neither year nor paging reaches this request. The list is not in `recordLists`, just as its
  // page has no setting.
  load: ({ customerId }: OfCustomer) => getCustomerCreditGrtList(customerId, 1),
  wait: '加载中',
  empty: '暂无数据！',
  // The number comes from the list's count, but the money is added up from the rows at hand, so
  // the two agree only if all rows are loaded.
  head: (count, _, rows) =>
    `担保总笔数 / 总金额：${count}笔 / ${wan(sum(rows.map(({ guaranteeMoney }) => guaranteeMoney)))}`,
  name: ({ proCreditBasicInfo }) => proCreditBasicInfo.creditCode,
  // Pledge and mortgage are independent, so a card can have both tags. A credit without
  // `creditLogisticsInfo` has none.
  tags: ({ creditLogisticsInfo }) => [
    ...(same(creditLogisticsInfo?.hasPledge, 1) ? ['有质押'] : []),
    ...(same(creditLogisticsInfo?.hasMortgage, 1) ? ['有抵押'] : []),
  ],
  rows: [
    { label: '被担保方', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.customerName },
    {
      label: '担保方式',
      // Type 1 reads as unlimited liability and anything else as limited to an amount. The money
      // follows in both cases.
      value: ({ guaranteeType, guaranteeMoney }) =>
        `${same(guaranteeType, 1) ? '无限责任担保' : '额度担保'}/${wan(guaranteeMoney, plain)}`,
    },
    { label: '担保期限', value: ({ guaranteeExpiryDate }) => (guaranteeExpiryDate ?? '').slice(0, 7) },
  ],
  // A guarantee can belong to either kind of credit. Type 3 opens the logistics credit; the others
  // open the general credit page, which also needs the code.
  open({ type, proCreditBasicInfo: { id, creditCode } }) {
    if (same(type, 3)) openPage(logisticsCreditDetailNew, { creditId: id })
    else openPage(creditDetailNew, { creditId: id, creditCode })
  },
})

/** Logistics records of a customer, by the `setting` of their pages. */
export const recordLists = {
  credits: { kind: credits, years: true },
  inventories: { kind: inventories, years: true },
  visits: { kind: visits },
  investigations: { kind: investigations, years: true },
  reports: { kind: reports, years: true },
}
