/*
 * Sample openings of the logistics customer pages. One company with warehouses serves most of
 * them; two entries use other companies, one of these opened as risk. The picture page takes its
 * address from the running app's origin, so it works on whatever host serves it.
 */
import { examples } from '@/host/examples'
import * as pages from './pages'

/** A company with warehouses. */
const customer = { custId: 512, custName: '太仓新泾仓储有限公司' }

export default examples(
  [pages.logisticsCustomer],
  [pages.logisticsCustomerDetailC, customer],
  [pages.logisticsCustomerDetailC, { custId: 303, custName: '宁波沐桓港机制造有限公司' }, 'risk'],
  [pages.logisticsCustomerDetail, customer],
  [pages.logisticsComment, customer],
  [pages.logisticsCustomerCreditList, customer],
  [pages.logisticsCustomerInventoryList, customer],
  [pages.logisticsCustomerInterviewList, customer],
  [pages.logisticsCustomerInvestList, customer],
  [pages.logisticsCustomerReportList, customer],
  [pages.logisticsCustQichaDetail, { ...customer, qichaUrl: `${location.origin}/sample/picture/page?page` }],
  [pages.logisticsCustomerGuaranteeList, { custId: 507, custName: '杭州序禾钢构工程有限公司' }],
)
