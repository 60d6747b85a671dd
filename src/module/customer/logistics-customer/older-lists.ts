/*
 * Describes the six record lists of the older customer view as data for the shared list component.
 * For each list, `load` turns the query into a request, the returned rows feed the total in `head`
 * and the fields of the cards, and `open` leads from a card to its detail page. Filter fields are
 * named after the request's own parameters, so most queries can go on without translation. The
 * order of the array matters, because the tabs follow it.
 */
import { openPage } from '@/host/windows'
import { getCustomerCreditGrtList } from '@/api/customer-records'
import { getCustomerLogisticsManualPage } from '@/api/logistics-credit'
import { getInterviewDetailListByCustId, type LogisticsVisitFilter } from '@/api/logistics-interview'
import { findInventoriesByCustomerId } from '@/api/logistics-inventory'
import { findLogisticsInvests } from '@/api/logistics-invest'
import { findInvestReports } from '@/api/logistics-invest-report'
import { findAllCompanys } from '@/api/user'
import { dashIfZero, plain, sum, wan, type Amount } from '@/common/amounts'
import { day } from '@/common/dates'
import { same, type Id, type PageQuery } from '@/common/types'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import {
  creditInvestigateDetails,
  investigateReportDetails,
  logisticsInterviewDetails,
  logisticsInventoryDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { unitFields } from '@/records/unit/unit-fields'
import { orDashes } from '@/ui/field-rows'
import { codeOptions } from '@/ui/input/fields'
import { listKind, type ListKind } from '@/ui/list/list-kind'
import { guaranteeCards } from '../customer-detail/older/customer-lists'

interface Asked {
  customerId: Id
}
/**
 * Used for the totals as well as the single credit amounts, so that both are written in the same
 * format.
 */
const money = (amount: Amount) => wan(amount, plain)
/**
 * Common settings, spread first so that a list can override them. The large page size is meant to
 * fetch everything at once: the totals add up only the rows they are given, so with small pages
 * they would cover only a part. Guarantees and visits don't pass the size on to their requests.
 */
const whole = { size: 9999, wait: '加载中...', empty: '暂无数据！' }

/* Each request has its own parameter names for company and dates. */

const company = <Field extends string>(field: Field) =>
  unitFields({ 一级部门: field }, { companies: findAllCompanys })
/**
 * `field` and `until` name the parameters for the first and last day. The type parameters keep
 * these names as literals, so that they can still be matched with the fields of a query.
 */
const days = <From extends string, Until extends string>(field: From, until: Until) => ({
  label: '创建日期',
  field,
  until,
  control: 'days' as const,
})
/**
 * Must keep the names given to `days` in the investigation and report lists below.
 */
type InvestFilter = Record<'investStartTime' | 'investEndTime', string>

/** Lists about a logistics company, in the order of their tabs. */
export const olderLists: ListKind<Asked>[] = [
  listKind({
    ...whole,
    title: '授信',
    // Sends no year, unlike the credit list in record-lists.ts.
    load: ({ customerId, ...page }: Asked & PageQuery) =>
      getCustomerLogisticsManualPage({ ...page, customerId }),
    // Adds up the requested amounts, not the approved ones, over the rows that have loaded.
    head: (_, __, rows) => `授信总金额：${money(sum(rows.map(({ applyMoney }) => applyMoney)))}`,
    // Without a code the name stays empty; otherwise the card would show the label with nothing
    // after it.
    name: ({ creditCode }) => creditCode && `授信单号 ${creditCode}`,
    tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
    rows: [
      { label: '授信单位', value: 'depName' },
      { label: '授信金额', value: ({ applyMoney }) => dashIfZero(money, '')(applyMoney) },
      { label: '授信有效期', value: 'expiryDate', as: orDashes },
    ],
    open: ({ id }) => openPage(logisticsCreditDetailNew, { creditId: id }),
  }),
  listKind({
    ...whole,
    title: '担保',
    // Only the customer's id goes into the request. Paging is not passed on, so the total covers
    // whatever rows this one call returns.
    load: ({ customerId }: Asked) => getCustomerCreditGrtList(customerId, 1),
    head: (_, __, rows) => `担保总金额：${money(sum(rows.map(({ guaranteeMoney }) => guaranteeMoney)))}`,
    ...guaranteeCards,
  }),
  listKind({
    ...whole,
    title: '资信调查',
    filter: {
      title: '查询',
      fields: [...company('createCompanyId'), days('investStartTime', 'investEndTime')],
    },
    // `createCompanyId` and the two dates come from the filter above. Renaming a field there
    // without renaming it here would leave the request without that condition.
    load: (query: Asked & PageQuery & InvestFilter & { createCompanyId: string }) =>
      findLogisticsInvests({ ...query }),
    head: (count) => `共创建：${count}个`,
    name: ({ investCode }) => investCode && `表单编号 ${investCode}`,
    rows: [
      { label: '创建时间', value: ({ createDate }) => day(createDate) },
      { label: '创建人', value: 'createName' },
      { label: '二级部门', value: 'createDepName' },
    ],
    open: ({ id }) => openPage(creditInvestigateDetails, { investId: id }),
  }),
  listKind({
    ...whole,
    title: '物流走访',
    filter: {
      title: '查询',
      fields: [
        ...company('createCompanyId'),
        {
          label: '走访类型',
          field: 'interviewType',
          control: 'choice',
          options: codeOptions('3 协议签订 8 风险预警'),
        },
        days('interviewStartTime', 'interviewEndTime'),
      ],
    },
    // Picks the parameters by name, so the page number and size of the list are left out of the
    // request.
    load: ({
      customerId,
      createCompanyId,
      interviewType,
      interviewStartTime,
      interviewEndTime,
    }: Asked & LogisticsVisitFilter) =>
      getInterviewDetailListByCustId({
        customerId,
        createCompanyId,
        interviewType,
        interviewStartTime,
        interviewEndTime,
      }),
    head: (count) => `共走访：${count}次`,
    // The visit itself is nested in `proLogisticsInterviewDetail`, so its code, date, author and
    // id are read from there. Only `createDepName` lies on the row.
    name: ({ proLogisticsInterviewDetail: visit }) =>
      visit.interviewCode && `表单编号 ${visit.interviewCode}`,
    rows: [
      { label: '创建时间', value: ({ proLogisticsInterviewDetail: visit }) => day(visit.createDate) },
      { label: '创建人', value: ({ proLogisticsInterviewDetail: visit }) => visit.createBy?.userName },
      { label: '二级部门', value: 'createDepName' },
    ],
    // Takes the id of the nested visit. The detail pages in this group call their parameter
    // `investId`, whatever the kind of record.
    open: ({ proLogisticsInterviewDetail: { id } }) => openPage(logisticsInterviewDetails, { investId: id }),
  }),
  listKind({
    ...whole,
    title: '考察报告',
    filter: {
      title: '查询',
      fields: [...company('requireCompanyId'), days('investStartTime', 'investEndTime')],
    },
    // Reports are filtered by `requireCompanyId`, where investigations use `createCompanyId`; the
    // date parameters are the same.
    load: (query: Asked & PageQuery & InvestFilter & { requireCompanyId: string }) =>
      findInvestReports({ ...query }),
    head: (count) => `共创建：${count}个`,
    name: ({ reportCode }) => reportCode && `表单编号 ${reportCode}`,
    rows: [
      { label: '创建时间', value: ({ investDate }) => day(investDate) },
      { label: '创建人', value: ({ createBy }) => createBy?.userName },
      { label: '二级部门', value: 'requireDepName' },
    ],
    open: ({ id }) => openPage(investigateReportDetails, { investId: id }),
  }),
  listKind({
    ...whole,
    title: '盘点报告',
    filter: {
      title: '查询',
      fields: [...company('requireCompanyId'), days('createStartTime', 'createEndTime')],
    },
    // This request calls its dates `createStartTime` and `createEndTime`, so `InvestFilter`
    // doesn't fit here.
    load: (
      query: Asked & PageQuery & Record<'requireCompanyId' | 'createStartTime' | 'createEndTime', string>,
    ) => findInventoriesByCustomerId({ ...query }),
    head: (count) => `共创建：${count}个`,
    // The fallback keeps the word "undefined" out of the title if there is no code; the label then
    // stands alone.
    name: ({ inventoryCode }) => `表单编号 ${inventoryCode ?? ''}`,
    rows: [
      { label: '创建时间', value: ({ createDate }) => day(createDate) },
      { label: '创建人', value: 'createName' },
      { label: '二级部门', value: 'requireDepName' },
    ],
    open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
  }),
]
