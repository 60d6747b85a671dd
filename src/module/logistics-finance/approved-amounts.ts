import { reactive } from 'vue'
import type { FinanceCreditBank, FinanceCreditCustomer } from '@/api/finance-credit'
import { isAmount, readAmount, sum, type Amount } from '@/common/amounts'
import { same, type Code, type Id } from '@/common/types'

export type AmountRow = FinanceCreditCustomer | FinanceCreditBank

/** Several customers share a bank, or one customer goes to several banks. */
export const SHARED = '1'

/** An amount of the server as it stands in a field: "900.00" is 900, and a missing one is empty. */
const textOf = (amount: Amount) => String(readAmount(amount) ?? '')

/** The amounts that the capital department approves, row by row. `typed` holds what the user has entered, by row. */
export function useApprovedAmounts(
  sign: Code | undefined,
  rows: readonly AmountRow[],
  reject?: Code,
  typed = reactive<Record<Id, string>>({}),
) {
  const isShared = same(sign, SHARED)
  /** What was turned down stays so until the application has been sent back. */
  const isLocked = ({ approvedMoney }: AmountRow) => readAmount(approvedMoney) === 0 && same(reject, 0)
  const entered = (row: AmountRow) => (isLocked(row) ? undefined : typed[row.id]) ?? textOf(row.approvedMoney)
  /** What goes out for a row: where nothing is entered, what was applied for. */
  const amountOf = (row: AmountRow) => entered(row).trim() || textOf(row.applyMoney) || '0'
  const total = () => sum(rows.map(amountOf))

  /** Why an amount isn't what the user has entered, by row. */
  const reasons = reactive<Record<Id, string | undefined>>({})

  /** Puts an amount right that can't be: it takes what was applied for. Answers why. */
  function mend(row: AmountRow, words = isShared ? '审批总额' : '审批银行额度'): string | undefined {
    const amount = entered(row).trim()
    const applied = textOf(row.applyMoney)
    // The server's own amounts may have more decimals than the user can type.
    const isOfServer = [applied, textOf(row.approvedMoney)].includes(amount)
    const isRight = isAmount(amount, isOfServer ? Infinity : 6)
    if (isRight && (!applied || Number(amount) <= Number(applied))) return undefined
    typed[row.id] = applied
    if (!amount) return undefined
    const reason = isRight ? `${words}不能超过申请${words.slice(2)}` : `${words}只能为正数`
    reasons[row.id] = `${reason}，已改为申请额度`
    return reason
  }

  /** What the tap that left a field has put right there. */
  let mended: string | undefined

  return {
    isShared,
    entered,
    reasonOf: ({ id }: AmountRow) => reasons[id],
    type(row: AmountRow, amount: string) {
      typed[row.id] = amount
      reasons[row.id] = undefined
    },
    total,
    isLocked,
    leave: (row: AmountRow) => (mended = mend(row)),
    /** With the next tap the user has seen it. */
    tapped: () => (mended = undefined),
    check: () => mended ?? rows.map((row) => mend(row, '审批额度')).find(Boolean),
    /** The rows as the server takes them; each carries the sum of all. */
    fields() {
      const [list, whole] = isShared ? ['creditList', 'backMoney'] : ['bankList', 'creditMoney']
      const fields = rows.map((row, index) => ({
        [`${list}[${index}].id`]: row.id,
        [`${list}[${index}].approvedMoney`]: amountOf(row),
        [`${list}[${index}].${whole}`]: total(),
      }))
      return Object.assign({ sign: String(sign ?? '') }, ...fields)
    },
    /** What a pass comes to. */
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
