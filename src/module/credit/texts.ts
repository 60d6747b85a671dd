import type { CreditApplication } from '@/api/credit'
import { differs, ownDecimals, plain, wanYuan, type Amount } from '@/common/amounts'
import { app } from '@/common/app'
import type { Code } from '@/common/types'
import type { Subject } from '@/ui/decision/step'

export const money = (amount: Amount) => wanYuan(amount, ownDecimals)

/** The steps after the review of the customer management department, which first advises an amount. */
const ADVISED = [5, 14, 16, 19]

/**
 * Whom a decision about an application concerns, and how much. A pass puts the advised amount into force, so the heading
 * names that too. `hasAmountField`: the page shows it in a field.
 */
export function creditSubject(credit: CreditApplication, hasAmountField = false): Subject {
  const { creditList, creditStatus, applyMoney, adviceMoney } = credit
  const isAdvised = ADVISED.includes(Number(creditStatus)) && differs(adviceMoney, applyMoney)
  return {
    name: `${creditList.map(({ customerName }) => `${customerName || '--'}，`).join('')}授信申请：`,
    amount: plain(applyMoney),
    unit: '万元',
    facts:
      isAdvised && !hasAmountField
        ? [{ label: '建议额度', value: () => money(adviceMoney), tone: 'highlight' }]
        : undefined,
  }
}

/** What the statuses from 1 on are called. */
const statusTexts = [
  ...['草稿', '业务经办确认', '一级部门责任人确认', '客户管理部审核', '客户管理部经理确认', '已驳回'],
  ...['一级风控中', '二级风控中', '风控已完成', '已生效', '已拒绝', '已失效', '事业部分管总确认'],
  ...['风控小组长审核', '事业部总经理确认', '总经理审核', '二级责任人确认', '客户岗初审', '待法务审核'],
]

/** The short ways have statuses of their own, which only the server names. */
export const statusText = ({ creditStatus, creditStatusName }: Partial<CreditApplication>): string =>
  statusTexts[Number(creditStatus) - 1] || creditStatusName || statusTexts[0]!

export const creditTypeText = ({ creditType }: { creditType?: Code }): string =>
  app.getCrmDictDataLabel('credit_type', creditType)

/** "201811" is 2018年11月管理报告. */
export function reportTitle(reportTime: Code): string {
  const text = String(reportTime)
  return `${text.slice(0, 4)}年${text.slice(4, 6)}月管理报告`
}
