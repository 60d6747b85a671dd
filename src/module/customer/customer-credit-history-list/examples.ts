/*
 * Pairs `customerCreditHistoryList` with its required `custId` and the optional `custName`.
 */
import { examples } from '@/host/examples'
import { customerCreditHistoryList } from './pages'

export default examples([customerCreditHistoryList, { custId: 501, custName: '江苏恒屹金属材料有限公司' }])
