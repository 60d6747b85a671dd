import { reactive } from 'vue'
import type { FinanceCreditBank, FinanceCreditCustomer } from '@/api/finance-credit'
import { isAmount, readAmount, sum, type Amount } from '@/common/amounts'
import { same, type Code, type Id } from '@/common/types'

export type AmountRow = FinanceCreditCustomer | FinanceCreditBank

/** `sign` if several customers apply at one bank. Otherwise one customer applies at several banks. */
export const SHARED = '1'

/** Name of the bank or customer that gets the amount. */
export const nameOf = (row: AmountRow) => ('bankName' in row && row.bankName) || row.customerName || ''

/** Text for the input field: "900.00" → "900", a missing amount → "". */
const textOf = (amount: Amount) => String(readAmount(amount) ?? '')

/** Amounts that the capital department approves, one per row. `typed` has the user's input by row id. */
export function useApprovedAmounts(
  sign: Code | undefined,
  rows: readonly AmountRow[],
  reject?: Code,
  typed = reactive<Record<Id, string>>({}),
) {
  const isShared = same(sign, SHARED)
  /** A row that was refused (amount 0) can't be changed until the application has been sent back. */
  const isLocked = ({ approvedMoney }: AmountRow) => readAmount(approvedMoney) === 0 && same(reject, 0)
  /** Amounts applied for, shown in fields left empty. They aren't `typed`: the next version may have others. */
  const filled = reactive<Record<Id, string | undefined>>({})
  const entered = (row: AmountRow) =>
    (isLocked(row) ? undefined : (filled[row.id] ?? typed[row.id])) ?? textOf(row.approvedMoney)
  /** Amount to send: the user's input, or the amount applied for if the field is empty. "" if both are missing. */
  const amountOf = (row: AmountRow) => entered(row).trim() || textOf(row.applyMoney)
  const total = () => sum(rows.map(amountOf))

  /** By row id: why the user's input was corrected, or that it is missing. */
  const reasons = reactive<Record<Id, string | undefined>>({})

  /** Replaces an invalid amount by the amount applied for, and returns the reason. */
  function correct(row: AmountRow, words = isShared ? '审批总额' : '审批银行额度'): string | undefined {
    const amount = entered(row).trim()
    const applied = textOf(row.applyMoney)
    // Amounts from the server may have more decimals than the user can type.
    const isOfServer = [applied, textOf(row.approvedMoney)].includes(amount)
    const isRight = isAmount(amount, isOfServer ? Infinity : 6)
    if (isRight && (!applied || Number(amount) <= Number(applied))) return undefined
    if (!amount) {
      filled[row.id] = applied
      return undefined
    }
    typed[row.id] = applied
    const reason = isRight ? `${words}不能超过申请${words.slice(2)}` : `${words}只能为正数`
    reasons[row.id] = applied ? `${reason}，已改为申请额度` : reason
    return reason
  }

  /** An approval needs an amount for each row: sent as 0, a missing one would turn the customer down. */
  function missing(): string | undefined {
    const row = rows.find((each) => !amountOf(each))
    if (!row) return undefined
    reasons[row.id] = '请输入审批额度'
    return `请输入${nameOf(row)}的审批额度`
  }

  /**
   * Reason for a correction made when the user left a field. The same tap may have hit 确认: `check` then returns the
   * reason, and nothing is sent.
   */
  let lastCorrection: string | undefined

  return {
    isShared,
    entered,
    reasonOf: ({ id }: AmountRow) => reasons[id],
    type(row: AmountRow, amount: string) {
      typed[row.id] = amount
      filled[row.id] = undefined
      reasons[row.id] = undefined
    },
    total,
    isLocked,
    correctOnBlur: (row: AmountRow) => (lastCorrection = correct(row)),
    /** Call it at the start of each tap: by then the user has seen the last correction. */
    forgetCorrection: () => (lastCorrection = undefined),
    /** `passes` is false if the user refuses the application or sends it back. */
    check: (passes = true) =>
      lastCorrection ??
      rows.map((row) => correct(row, '审批额度')).find(Boolean) ??
      (passes ? missing() : undefined),
    /** Form fields for the server. Each row also has the total of all rows. */
    fields() {
      const [list, whole] = isShared ? ['creditList', 'backMoney'] : ['bankList', 'creditMoney']
      const fields = rows.map((row, index) => ({
        [`${list}[${index}].id`]: row.id,
        [`${list}[${index}].approvedMoney`]: amountOf(row) || '0',
        [`${list}[${index}].${whole}`]: total(),
      }))
      return Object.assign({ sign: String(sign ?? '') }, ...fields)
    },
    /** Number of customers or banks that get an amount, for the question before sending. */
    summary(): string {
      const all = rows.length
      const granted = rows.filter((row) => Number(amountOf(row))).length
      const head = isShared ? `当前 ${all}家客户，1个合作银行，` : `当前1家客户，${all}个合作银行，`
      if (!granted) return `${head}审批额度均为0。再次确认后，本授信将作废`
      const who = isShared ? `${granted}家获得1个银行的审批额度` : `1家获得${granted}个银行的审批额度`
      return `${head}其中，${who}。再次确认后，将进入物流管理部审批节点。`
    },
  }
}
