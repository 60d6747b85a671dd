/*
 * Gives the page `logisticsKaochaList` one example customer to open with.
 */
import { examples } from '@/host/examples'
import { logisticsKaochaList } from './pages'

export default examples([logisticsKaochaList, { custId: 512, custName: '太仓新泾仓储有限公司' }])
