import type { CreditSums } from '@/api/credit-lists'
import { wan } from '@/common/amounts'

export const totalText = (count: number, sums: CreditSums = {}) =>
  `总笔数 / 总金额：${sums.totalCount ?? count}笔 / ${wan(sums.totalMoney)}`
