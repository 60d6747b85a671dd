import type { CreditApplication } from '@/api/credit'
import { differs, ownDecimals, plain, wanYuan, type Amount } from '@/common/amounts'
import { app } from '@/common/app'
import type { Code } from '@/common/types'
import type { Subject } from '@/ui/decision/step'

export const money = (amount: Amount) => wanYuan(amount, ownDecimals)

/** Steps after the customer management department, which is the first to advise an amount. */
const ADVISED = [5, 14, 16, 19]

/**
 * Heading of a decision: customers and amount. A pass puts the advised amount into force, so this is shown too if it
 * differs. `hasAmountField`: the page already shows it in a field.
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

/** Names of the statuses 1 to 19. */
const statusTexts = [
  ...['草稿', '业务经办确认', '一级部门责任人确认', '客户管理部审核', '客户管理部经理确认', '已驳回'],
  ...['一级风控中', '二级风控中', '风控已完成', '已生效', '已拒绝', '已失效', '事业部分管总确认'],
  ...['风控小组长审核', '事业部总经理确认', '总经理审核', '二级责任人确认', '客户岗初审', '待法务审核'],
]

/** Short workflows have further statuses, whose names come from the server. */
export const statusText = ({ creditStatus, creditStatusName }: Partial<CreditApplication>): string =>
  statusTexts[Number(creditStatus) - 1] || creditStatusName || statusTexts[0]!

export const creditTypeText = ({ creditType }: { creditType?: Code }): string =>
  app.getCrmDictDataLabel('credit_type', creditType)

/** 201811 → "2018年11月管理报告". */
export function reportTitle(reportTime: Code): string {
  const text = String(reportTime)
  return `${text.slice(0, 4)}年${text.slice(4, 6)}月管理报告`
}
