import type { CreditSums } from '@/api/credit-lists'
import { fixed } from '@/common/amounts'

/** An amount in units of ten thousand yuan. */
export const wan = (amount?: number | string) => `${fixed(amount)}万`

export const totalText = (count: number, sums: CreditSums = {}) =>
  `总笔数 / 总金额：${sums.totalCount ?? count}笔 / ${wan(sums.totalMoney)}`
