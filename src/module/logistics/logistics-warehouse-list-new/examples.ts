import { examples } from '@/host/examples'
import { dailyReportList, dailyReportTwoList, logisticsWarehouseList, showYearListHp } from './pages'

export default examples(
  [logisticsWarehouseList, {}, 'logistics'],
  [dailyReportList, {}, 'boss'],
  [dailyReportTwoList, { officeId: 1 }, 'boss'],
  [showYearListHp, {}, 'boss'],
)
