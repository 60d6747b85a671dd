/*
 * Example of one department's monthly overdue report, where `year` carries a month.
 */
import { examples } from '@/host/examples'
import { getMonth } from '@/common/dates'
import { clientOverdueMthly } from './pages'

export default examples([
  clientOverdueMthly,
  { year: getMonth(-1, true), depId: 1001, depName: '钢结构一部', overdueReportName: '钢结构一部逾期报表' },
  'boss',
])
