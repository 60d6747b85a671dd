import { openPage } from '@/host/windows'
import {
  getEffectiveQuota,
  getQuotaMoves,
  type PoolAmounts,
  type PoolShare,
  type QuotaMove,
} from '@/api/quota-pool'
import { wan } from '@/common/amounts'
import type { PageQuery } from '@/common/types'
import { openCredit } from '@/records/credit/links'
import type { Tone } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import { creditRetrieveDetail } from './pages'

const isIn = (texts: string[], text = '') => texts.includes(text)

/**
 * "-" for a record that has taken quota from the pool, "+" for one that has returned some, "" for all others, such as
 * drafts.
 */
export function quotaSign({ businessType, creditStatusName }: QuotaMove): '-' | '+' | '' {
  if (creditStatusName === '生效') return '-'
  if (!isIn(['风控已完成', '已生效', '已失效'], creditStatusName)) return ''
  if (isIn(['新增授信', '调增授信'], businessType)) return '-'
  return businessType === '调减授信' ? '+' : ''
}
const tones: Record<ReturnType<typeof quotaSign>, Tone> = { '-': 'bad', '+': 'good', '': 'faint' }

const isOrder = ({ businessCode = '' }: QuotaMove) => businessCode.includes('HS')
const isCredit = ({ businessCode = '' }: QuotaMove) => businessCode.includes('SX')

/**
 * Changes of a customer's quota in a pool. `known` are the amounts that the opener already has; a reload asks the
 * server.
 */
export function quotaMoves(share: PoolShare, known?: PoolAmounts) {
  let listed = known
  return listKind({
    title: '额度明细',
    size: 20,
    load: (query: PageQuery) => getQuotaMoves({ ...query, ...share }),
    async sums() {
      const first = listed
      listed = undefined
      return first ?? getEffectiveQuota(share)
    },
    name: ({ businessType }: QuotaMove) => businessType ?? '--',
    rows: [
      {
        label: '额度',
        value: (move) => quotaSign(move) + wan(move.businessQuota),
        tone: (move) => tones[quotaSign(move)],
      },
      { label: '单号', value: 'businessCode' },
      { label: '状态', value: 'creditStatusName', tone: 'state' },
    ],
    canOpen: (move) => isOrder(move) || isCredit(move),
    open(move) {
      const { businessId: id } = move
      if (isOrder(move)) openPage(creditRetrieveDetail, { creditId: id! })
      else openCredit({ id })
    },
    empty: '暂无额度明细',
  })
}
