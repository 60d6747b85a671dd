/*
 * Opens the list of older visits for one example customer.
 */
import { examples } from '@/host/examples'
import { customerZoufangHistoryList } from './pages'

export default examples([customerZoufangHistoryList, { custId: 501, custName: '江苏恒岳钢结构有限公司' }])
