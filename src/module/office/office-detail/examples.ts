/*
 * Sample parameters for three pages; the audit page takes a whole record, so order 55002 is
 * fetched before it opens.
 */
import { examples } from '@/host/examples'
import { getQuotaRecycle } from '@/api/quota-pool'
import { auditQuotaPool, creditRetrieveDetail, quotaPoolDetail } from './pages'

export default examples(
  [quotaPoolDetail, { orgId: 1, customerId: 501, customerName: '江苏恒屹金属材料有限公司' }],
  [creditRetrieveDetail, { creditId: 55_002 }],
  [auditQuotaPool, async () => ({ creditDetails: (await getQuotaRecycle(55_002))! })],
)
