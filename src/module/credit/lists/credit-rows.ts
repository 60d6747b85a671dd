/*
 * Decides who may urge a credit's approval, and defines the rows that show a credit in two lists,
 * one with the approved amount and one with the applied amount and the status. Both lists share
 * the head rows and the type row, so a change to those appears in both.
 */
import type { CreditStanding } from '@/api/credit-lists'
import { blankIfMissing, plain, wan, type Amount } from '@/common/amounts'
import type { User } from '@/common/app'
import { same } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import { openCredit } from '@/records/credit/links'
import { creditTypeText, statusText } from '../texts'

/** The applicant may send reminders (催办), except for drafts (1), rejected ones (6) and risk control (7 to 9). */
export const mayUrge = ({ createBy, creditStatus }: CreditStanding, { crmUserId }: User): boolean =>
  same(createBy?.id, crmUserId) && ![1, 6, 7, 8, 9].includes(Number(creditStatus))

const money = (amount: Amount) => wan(amount, plain)
const head: FieldRow<CreditStanding>[] = [
  { label: '授信单号', value: 'creditCode', open: openCredit },
  { label: '授信部门', value: 'depName' },
]
const type: FieldRow<CreditStanding> = { label: '授信类型', value: creditTypeText }

export const effectiveRows: FieldRow<CreditStanding>[] = [
  ...head,
  {
    label: '审批额度',
    // An approved amount of 0 shows as "--", like a missing one. The applied amount below has no
    // such case for 0.
    value: ({ approveMoney }) => (same(approveMoney, 0) ? '--' : blankIfMissing(money, '--')(approveMoney)),
  },
  type,
]
export const pendingRows: FieldRow<CreditStanding>[] = [
  ...head,
  { label: '申请额度', value: 'applyMoney', as: blankIfMissing(money) },
  type,
  { label: '状态', value: statusText, tone: 'state' },
]
