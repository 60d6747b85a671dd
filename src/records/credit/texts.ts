import type { CreditSums } from '@/api/credit-lists'
import { toNumber, wan, type Amount } from '@/common/amounts'

export const totalText = (count: number, sums: CreditSums = {}) =>
  `总笔数 / 总金额：${sums.totalCount ?? count}笔 / ${wan(sums.totalMoney)}`

/** Title of the page with the credits of a unit. */
export function listTitle(name = ''): string {
  if (!name) return '客户授信管理'
  return `${name.length > 9 ? `${name.slice(0, 9)}...` : name}授信明细`
}

/** True if more is in use than was granted. */
export const isOverused = ({ approveMoney, usedMoney }: { approveMoney?: Amount; usedMoney?: Amount }) =>
  toNumber(approveMoney) > 0 && toNumber(usedMoney) > toNumber(approveMoney)
