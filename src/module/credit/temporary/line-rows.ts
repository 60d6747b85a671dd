/*
 * Describes the facts of a temporary credit line as a list of rows, each with a label, a value and
 * often a `when` that hides it. Small builders make the rows for amounts, dated amounts and
 * credits, and `only` puts a further test in front of a whole group. The tests look at two things
 * that vary independently: the source of the quota (over the limit or borrowed) and whether the
 * customer pays or sends goods. The order of the array is the order of the rows.
 */
import type { TemporaryCreditLine } from '@/api/credit-risk'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import { openCredit } from '@/records/credit/links'
import { money } from '../texts'

type Line = TemporaryCreditLine
type Row = FieldRow<Line>
type Test = (line: Line) => boolean

export const isOverLimit: Test = ({ quotaSource }) => same(quotaSource, 1)
/**
 * Any source other than 1 counts as borrowed, also a missing one, so a line always falls into
 * exactly one of the two groups.
 */
const isBorrowed: Test = (line) => !isOverLimit(line)
/** Customers (1) pay, suppliers (2 and 3) send goods. */
const pays: Test = ({ customerType }) => same(customerType, 1)
/**
 * A customer type other than 1, 2 or 3 is neither paying nor sending, and such a line gets none of
 * the 上次 rows.
 */
const sends: Test = ({ customerType }) => same(customerType, 2) || same(customerType, 3)

const dayOf = (date?: string) => day(date) || '--'
/**
 * Zero counts as set: only null, undefined and the empty string hide a row. An amount of 0 is
 * therefore shown.
 */
const has =
  (field: keyof Line): Test =>
  (line) =>
    (line[field] ?? '') !== ''

/** Rows that are shown only for lines that pass the test. */
const only = (test: Test, rows: Row[]): Row[] =>
  rows.map((row) => ({ ...row, when: (line) => test(line) && (row.when?.(line) ?? true) }))

type AmountField =
  | 'totalDepMoney'
  | 'oriDepMoney'
  | 'currentOccupy'
  | 'tempDepMoney'
  | 'oriOutCreditMoney'
  | 'outborrowCurrentOccupy'
  | 'overdueMoney'
  | 'planBackMoney'
  | 'planSendGoodsMoney'
  | 'planSendMoney'
  | 'actualMoney'
const amount = (label: string, field: AmountField): Row => ({ label, value: (line) => money(line[field]) })
/**
 * Unlike `amount`, whose row stays even when the field has no value, this one disappears with its
 * value.
 */
const amountIfSet = (label: string, field: AmountField): Row => ({
  ...amount(label, field),
  when: has(field),
})

/**
 * `actualDate` and `prePlanEndDate` are missing here because `dated` accepts the one only as first
 * and the other only as last date.
 */
type DateField = 'planBackDate' | 'planEndDate' | 'planSendBeginDate' | 'planSendEndDate' | 'planSendDate'
/** An amount with its date, or with its first and last date. */
const dated = (
  label: string,
  field: AmountField,
  from: DateField | 'actualDate',
  to?: DateField | 'prePlanEndDate',
): Row => ({
  label,
  // A row with two dates reads "amount / first 至 last", and a missing date becomes "--". Whether
  // the row appears depends on the amount alone, so an amount without dates is still shown.
  value: (line) => `${money(line[field])} / ${dayOf(line[from])}${to ? ` 至 ${dayOf(line[to])}` : ''}`,
  when: has(field),
})
/**
 * Payments and deliveries share the same fields. Only the label tells them apart, so the caller
 * must choose it to suit the customer type.
 */
const lastDue = (label: string) => dated(label, 'planSendMoney', 'planSendDate', 'prePlanEndDate')
const lastDone = (label: string) => dated(label, 'actualMoney', 'actualDate')

const credit = (
  label: string,
  code: 'creditCode' | 'outborrowCreditCode',
  id: 'creditId' | 'outborrowCreditId',
): Row => ({
  label,
  value: code,
  when: has(code),
  // The row shows the code but opens the credit by its id, so `code` and `id` must belong to the
  // same credit: `creditCode` with `creditId`, `outborrowCreditCode` with `outborrowCreditId`.
  open: (line) => openCredit({ id: line[id] }),
})

/** Facts about a temporary credit line. Its customers and its amount are in the head of the page. */
export const lineRows: Row[] = [
  { label: '临额单号', value: 'temporaryCode' },
  { label: '额度来源', value: (line) => (isOverLimit(line) ? '阶段性超额' : '外借额度') },
  { label: '状态', value: 'temporaryStatusDesc', tone: 'state' },
  { label: '申请部门', value: 'depName', when: has('depName') },
  {
    label: '申请人',
    value: ({ createBy, createDate }) => `${createBy?.userName ?? ''} / ${dayOf(createDate)}`,
    when: ({ createBy }) => !!createBy?.userName,
  },
  ...only(isOverLimit, [
    credit('授信单号/总额', 'creditCode', 'creditId'),
    amountIfSet('本部门授信总额', 'totalDepMoney'),
    amount('当前占用', 'currentOccupy'),
    amountIfSet('本部门授信固额', 'oriDepMoney'),
    amount('已有阶段超额', 'tempDepMoney'),
  ]),
  ...only(isBorrowed, [
    credit('借入授信/总额', 'creditCode', 'creditId'),
    amountIfSet('借入当前固额', 'oriDepMoney'),
    amount('借入当前占用', 'currentOccupy'),
  ]),
  ...only(
    (line) => isOverLimit(line) || pays(line),
    [dated('计划回款金额/时间', 'planBackMoney', 'planBackDate', 'planEndDate')],
  ),
  ...only(
    (line) => isOverLimit(line) || sends(line),
    [dated('计划发货金额/时间', 'planSendGoodsMoney', 'planSendBeginDate', 'planSendEndDate')],
  ),
  ...only(pays, [lastDue('上次应回金额/时间'), lastDone('上次实回金额/时间')]),
  ...only(sends, [lastDue('上次应发金额/时间'), lastDone('上次实发金额/时间')]),
  { label: '临额有效期', value: 'expireDate', as: (date) => day(String(date)), when: has('expireDate') },
  ...only(isBorrowed, [
    { label: '借出部门', value: 'outborrowDepName', when: has('outborrowDepName') },
    credit('借出授信/总额', 'outborrowCreditCode', 'outborrowCreditId'),
    amountIfSet('借出当前固额', 'oriOutCreditMoney'),
    amountIfSet('借出当前占用', 'outborrowCurrentOccupy'),
  ]),
  amount('逾期金额', 'overdueMoney'),
  { label: '逾期最长时间', value: ({ overdueDays }) => `${overdueDays || 0}天` },
]
