/*
 * Opens both contract reviews with sample records, as the logistics account.
 */
import { examples } from '@/host/examples'
import { supplierCheck, warehouseCheck } from './pages'

export default examples(
  [supplierCheck, { bussId: 52_001 }, 'logistics'],
  [warehouseCheck, { bussId: 53_001 }, 'logistics'],
)
