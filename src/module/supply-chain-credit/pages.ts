import { page } from '@/host/pages'
import type { Id } from '@/common/types'

export const supplyChainDetail = page<{ reqId: Id }>('supply-chain-credit/supply-chain-detail', {
  key: ['reqId'],
})
export const supplyChainList = page('supply-chain-credit/supply-chain-list')
