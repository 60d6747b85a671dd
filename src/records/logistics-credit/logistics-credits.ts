/*
 * Configures three lists of logistics credits: the general one, that of a unit and that of credits
 * the user has decided about. All are built from `kind`, and the latter two replace parts of it by
 * spreading it first. The list of decided credits swaps the request for its rows and the one for
 * its sums together, so that the heading's totals belong to the same credits. Amounts and weights
 * are shown as pairs, with approved figures taking precedence over those applied for.
 */
import { openPage } from '@/host/windows'
import { findLgCreditStatics4Cmp360, getLogisticsCreditPage4Cmp360 } from '@/api/company'
import type { CreditSums } from '@/api/credit-lists'
import {
  findAuditedLogisticsCreditPage,
  getAuditedLogisticsCreditStatics,
  type LogisticsCreditFilter,
  type LogisticsCreditRow,
  type UnitLogisticsCreditFilter,
} from '@/api/logistics-credit'
import { getAllDepsByCompanyId } from '@/api/user'
import { firstGiven, ownDecimals, plain, sum, toNumber, wan, wanTons } from '@/common/amounts'
import { day } from '@/common/dates'
import { same, type PageQuery } from '@/common/types'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { creditLogisticsStatusList, lgRiskCtrlLevelList } from './codes'
import { dictOptions, hiddenField, optionText, type QueryField } from '@/ui/input/fields'
import { unitFields, withNames } from '@/records/unit/unit-fields'
import { listKind, type CardList } from '@/ui/list/list-kind'
import { totalText } from '@/records/credit/texts'

/**
 * Money and weight are formatted differently here: money with `ownDecimals`, weight with `plain`.
 * `totalAndWeight` uses `ownDecimals` for both.
 */
const moneyAndWeight = (money?: number | string, weight?: number | string) =>
  `${wan(money, ownDecimals)} / ${wanTons(weight, plain)}`

/** Filter fields for the validity, status and risk-control level of a credit. */
const validity: QueryField<LogisticsCreditFilter>[] = [
  { label: '有效期', field: 'applyStartTime', until: 'applyEndTime', control: 'days' },
  { label: '授信状态', field: 'creditStatus', control: 'choice', options: creditLogisticsStatusList },
  { label: '风控类别', field: 'riskCtrlLevel', control: 'choice', options: lgRiskCtrlLevelList },
]

/** Returns the approved amount and weight or, before the approval, those applied for, including the temporary ones. */
function totalAndWeight(credit: LogisticsCreditRow) {
  const { approveMoney, applyMoney, temporaryMoney, approveWeight, applyWeight, temporaryWeight } = credit
  // With no approved amount, 100 applied for and 20 temporary give 120. The temporary amount is
  // added only to the amount applied for, not to an approved one.
  const money = firstGiven(approveMoney, sum([applyMoney, temporaryMoney]))
  // The weight is chosen independently of the money, so an approved amount can stand beside a
  // weight that was only applied for.
  const weight = firstGiven(approveWeight, sum([applyWeight, temporaryWeight]))
  return `${wan(money, ownDecimals)} / ${wanTons(weight, ownDecimals)}`
}

/**
 * Base of the lists below. Spreading it copies its top-level keys only, so a list that sets
 * `filter` or `rows` replaces them entirely. Changes to the rows here reach the list of decided
 * credits, but not the unit's list, which states its own.
 */
const kind: CardList<LogisticsCreditRow, LogisticsCreditFilter, CreditSums> = {
  title: '物流授信',
  filter: {
    title: '物流授信查询',
    fields: [
      ...unitFields({ 二级部门: 'depId' }),
      { label: '客户名称', field: 'customerName', control: 'text' },
      {
        label: '授信类型',
        field: 'creditType',
        control: 'choice',
        // Wrapped in a function, the dictionary is read when the options are asked for, not while
        // this module loads.
        options: () => dictOptions('credit_type'),
      },
      ...validity,
      { label: '状态', field: 'useStatus', control: 'choice', options: () => dictOptions('use_status') },
    ],
  },
  load: getLogisticsCreditPage4Cmp360,
  sums: findLgCreditStatics4Cmp360,
  head: totalText,
  name: ({ customerName }) => customerName ?? '',
  // Only code 1 yields the tag; with any other value the card has none.
  tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
  rows: [
    { label: '授信单号', value: 'creditCode' },
    {
      label: '授信额度',
      // One non-zero approved figure selects the approved pair: money 0 with weight 500 still
      // shows the approved figures. Only if both are zero or missing does the pair applied for
      // appear. The temporary amount isn't included, as it has a row of its own.
      value: ({ approveMoney, approveWeight, applyMoney, applyWeight }) =>
        toNumber(approveMoney) || toNumber(approveWeight)
          ? moneyAndWeight(approveMoney, approveWeight)
          : moneyAndWeight(applyMoney, applyWeight),
    },
    {
      label: '临时额度',
      value: ({ temporaryMoney, temporaryWeight }) => moneyAndWeight(temporaryMoney, temporaryWeight),
      // The row depends on the status code alone, so it also appears when the temporary amounts
      // are empty.
      when: ({ temporaryStatus }) => same(temporaryStatus, 0),
    },
    { label: '授信有效期', value: 'expiryDate', as: day, when: ({ expiryDate }) => !!expiryDate },
    { label: '货物品种', value: 'variety' },
    { label: '仓库/港口', value: 'warehouse' },
    { label: '授信单位', value: 'depName' },
    { label: '风控级别', value: ({ riskCtrlLevel }) => optionText(lgRiskCtrlLevelList, riskCtrlLevel) },
    { label: '状态', value: 'creditStatusName', tone: 'state' },
  ],
  open: ({ id }) => openPage(logisticsCreditDetailNew, { creditId: id }),
}

/**
 * Uses the base unchanged, with the filter on `creditType` and `useStatus` open to the user. In
 * the unit's list these two are hidden fields.
 */
export const logisticsCredits = listKind(kind)

/** Logistics credits of a unit. Before the approval their total includes the temporary amount. */
export const unitLogisticsCredits = listKind({
  ...kind,
  filter: {
    title: '物流授信查询',
    fields: [
      ...withNames(
        unitFields(
          { 二级部门: 'depId' },
          { departments: (companyId = '', officeId) => getAllDepsByCompanyId(companyId, officeId) },
        ),
      ),
      {
        label: '客户名称',
        field: 'customerName',
        control: 'text',
        placeholder: '请输入客户名称关键字',
      },
      {
        label: '授信类型',
        field: 'creditClassify',
        control: 'choice',
        // Under the same label as in `kind`, this choice fills `creditClassify` from another
        // dictionary, so the two filters aren't interchangeable.
        options: () => dictOptions('credit_classify'),
      },
      ...validity,
      hiddenField('creditType'),
      hiddenField('useStatus'),
    ],
  },
  // Sends the same request as `kind`. The annotated parameter gives the list the unit's filter
  // type in place of the general one.
  load: (query: UnitLogisticsCreditFilter & PageQuery) => getLogisticsCreditPage4Cmp360(query),
  rows: [
    { label: '授信单号', value: 'creditCode' },
    { label: '总额 / 重量', value: totalAndWeight },
    {
      label: '临额/有效期',
      // Packs three values into one row: temporary money, temporary weight and, after the dashes,
      // the day on which the credit expires.
      value: ({ temporaryMoney, temporaryWeight, expiryDate }) =>
        `${wan(temporaryMoney, ownDecimals)} / ${wanTons(temporaryWeight, ownDecimals)} -- ${day(expiryDate)}`,
      when: ({ temporaryStatus }) => same(temporaryStatus, 0),
    },
    { label: '品种', value: 'variety' },
    { label: '仓库/港口', value: 'warehouse' },
    { label: '授信有效期', value: 'expiryDate' },
    { label: '授信单位', value: 'depName' },
    { label: '风控类型', value: ({ riskCtrlLevel }) => optionText(lgRiskCtrlLevelList, riskCtrlLevel) },
    { label: '状态', value: 'creditStatusName', tone: 'state' },
  ],
})

/** Logistics credits that the user has decided about. */
export const auditedLogisticsCredits = listKind({
  ...kind,
  load: findAuditedLogisticsCreditPage,
  sums: getAuditedLogisticsCreditStatics,
})
