/*
 * Sample parameters for three pages; the audit page gets application 41002, fetched beforehand,
 * and opens as "leader".
 */
import { examples } from '@/host/examples'
import { getSupplyChainCredit } from '@/api/supply-chain-credit'
import { supplyChainAudit, supplyChainDetail, supplyChainList } from './pages'

export default examples(
  [supplyChainList],
  [supplyChainDetail, { reqId: 41_001 }],
  [supplyChainAudit, async () => ({ detail: (await getSupplyChainCredit(41_002))! }), 'leader'],
)
