import { examples } from '@/host/examples'
import { dailyReportList, dailyReportTwoList, showYearListHp } from './pages'

export default examples(
  [dailyReportList, {}, 'boss'],
  [dailyReportTwoList, { officeId: 1 }, 'boss'],
  [showYearListHp, {}, 'boss'],
)
