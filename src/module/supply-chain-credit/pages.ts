/*
 * Declares the list, the details and the approval page of supply chain credits.
 */
import { page, type NoExtras, stepKey } from '@/host/pages'
import type { Id } from '@/common/types'

export const supplyChainDetail = page<{ reqId: Id }, { refreshStatus: object }>(
  'supply-chain-credit/supply-chain-detail',
  { key: ['reqId'] },
)
export const supplyChainList = page<NoExtras, { refreshList: object }>(
  'supply-chain-credit/supply-chain-list',
)
/** Page of an approval step. */
export const supplyChainAudit = page<{ detail: object }>('supply-chain-credit/liable-audit', {
  // The key depends on the status as well as on the application itself.
  key: ({ detail }) => stepKey(detail, 'status'),
})
