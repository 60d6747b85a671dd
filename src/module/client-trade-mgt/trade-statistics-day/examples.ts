/*
 * Opens each page with the sales of a day as `boss`; only the customer list gets ids.
 */
import { examples } from '@/host/examples'
import { tradeStatisticsDayCollect, tradeStatisticsDayCollectNew, tradeStatisticsDayList } from './pages'

export default examples(
  [tradeStatisticsDayCollect, {}, 'boss'],
  [tradeStatisticsDayCollectNew, {}, 'boss'],
  [tradeStatisticsDayList, { officeId: 1, companyId: 101 }, 'boss'],
)
