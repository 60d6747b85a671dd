/*
 * Defines the filter, rows and list settings for cards of customer credits. `creditCards` joins
 * them with the loaders and the header text, and `listKind` turns the result into `credits`.
 * `auditedCredits` spreads the same object but replaces the two loaders and the header.
 * `unitCredits` builds on it too, so a change to the shared rows, tags or tap action reaches those
 * lists as well.
 */
import { openPage } from '@/host/windows'
import { findCreditStatics4Company360, getCreditPage4Company360 } from '@/api/company'
import {
  findAuditedCreditPage,
  getAuditedCreditStatics,
  type CreditFilter,
  type CreditRow,
  type CreditSums,
} from '@/api/credit-lists'
import { firstGiven, wan } from '@/common/amounts'
import { same } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { creditStatusList, quotaTypeList } from './codes'
import type { FieldRow } from '@/ui/field-rows'
import { dictOptions, hiddenField, optionText, type Option, type QueryField } from '@/ui/input/fields'
import { unitFields } from '@/records/unit/unit-fields'
import { listKind, type CardList } from '@/ui/list/list-kind'
import { isOverused, totalText } from './texts'

/** Filter fields of all lists of credits. Lists with fewer levels of risk control pass their own `levels`. */
export const creditFields = (
  levels: (entry: object) => Option[] = () => dictOptions('risk_ctrl_level'),
): QueryField<CreditFilter>[] => [
  { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
  { label: '授信类型', field: 'creditType', control: 'choice', options: () => dictOptions('credit_type') },
  { label: '有效期', field: 'beginDate', until: 'endDate', control: 'days' },
  { label: '授信状态', field: 'creditStatus', control: 'choice', options: creditStatusList },
  { label: '风控类别', field: 'riskCtrlLevel', control: 'choice', options: levels },
  { label: '状态', field: 'useStatus', control: 'choice', options: () => dictOptions('use_status') },
  hiddenField('staConditionFlag'),
]

const rows: FieldRow<CreditRow>[] = [
  { label: '授信单号', value: 'creditCode' },
  {
    label: '授信金额/已使用',
    value: ({ approveMoney, applyMoney, usedMoney }) =>
      `${wan(firstGiven(approveMoney, applyMoney))} / ${wan(usedMoney)}`,
    // `isOverused` needs a granted amount above zero: 120 used of 100 granted turns the row "bad",
    // but 120 used with 0 granted leaves it without a tone.
    tone: (credit) => (isOverused(credit) ? 'bad' : undefined),
  },
  { label: '授信有效期', value: 'expiryDate', when: ({ expiryDate }) => !!expiryDate },
  { label: '额度类型', value: ({ quotaType }) => optionText(quotaTypeList, quotaType) },
  { label: '授信单位', value: 'depName' },
  {
    label: '风控级别',
    // The dictionary is read when the row's value is computed, not when the module loads.
    value: ({ riskCtrlLevel }) => optionText(dictOptions('risk_ctrl_level'), riskCtrlLevel),
    // Without a level there is nothing to look up, so the condition is false and the row is left
    // out.
    when: ({ riskCtrlLevel }) => !!riskCtrlLevel,
  },
  { label: '状态', value: 'creditStatusName', tone: 'state' },
]

/**
 * Stays a plain object because other lists spread it and override single properties. Name, tags,
 * rows and `open` must therefore suit the rows that their loaders return, too.
 */
export const creditCards: CardList<CreditRow, CreditFilter, CreditSums> = {
  title: '客户授信',
  filter: { title: '客户授信查询', fields: [...unitFields({ 二级部门: 'depId' }), ...creditFields()] },
  load: getCreditPage4Company360,
  sums: findCreditStatics4Company360,
  // Ignores the list's own count, since each line has a count of its own. `sums` may be undefined,
  // in which case both counts show 0.
  head: (_, sums) =>
    `已生效：${sums?.totalEffectiveCount ?? 0}笔 / ${wan(sums?.totalEffectiveMoney)}\n` +
    `审批中：${sums?.totalAuditsCount ?? 0}笔 / ${wan(sums?.totalAuditsMoney)}`,
  // Uses `||` because an empty `creditList` joins to "", which `??` would keep. Two customers A
  // and B give "A、B"; with no list or an empty one, the single `customerName` is shown.
  name: ({ creditList, customerName = '' }) =>
    creditList?.map((customer) => customer.customerName).join('、') || customerName,
  // A credit can carry both tags, 临额 first, or none. A guarantee counts only if its code is 1.
  tags: ({ hasTemporary, hasGuarantee }) => [
    ...(hasTemporary ? ['临额'] : []),
    ...(same(hasGuarantee, 1) ? ['担保'] : []),
  ],
  rows,
  open: ({ id, creditCode }) => openPage(creditDetailNew, { creditId: id, creditCode }),
}

/** The credit applications of customers. */
export const credits = listKind(creditCards)

/** Credit applications that the user has decided about. */
export const auditedCredits = listKind({
  ...creditCards,
  load: findAuditedCreditPage,
  sums: getAuditedCreditStatics,
  head: totalText,
})
