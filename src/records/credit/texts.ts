import type { CreditSums } from '@/api/credit-lists'
import { toNumber, wan, type Amount } from '@/common/amounts'

export const totalText = (count: number, sums: CreditSums = {}) =>
  `总笔数 / 总金额：${sums.totalCount ?? count}笔 / ${wan(sums.totalMoney)}`

/** The title of a unit's credits. */
export function listTitle(name = ''): string {
  if (!name) return '客户授信管理'
  return `${name.length > 9 ? `${name.slice(0, 9)}...` : name}授信明细`
}

/** Whether more is in use than was granted. */
export const isOverused = ({ approveMoney, usedMoney }: { approveMoney?: Amount; usedMoney?: Amount }) =>
  toNumber(approveMoney) > 0 && toNumber(usedMoney) > toNumber(approveMoney)
