import { examples } from '@/host/examples'
import * as pages from './pages'

/** A company with storage halls. */
const customer = { custId: 505, custName: '太仓中远仓储物流有限公司' }

export default examples(
  [pages.logisticsCustomerCreditList, customer],
  [pages.logisticsCustomerInventoryList, customer],
)
