/*
 * Gives one example for each receivables page, opened as `boss`; the pages about a single unit or
 * profit centre also get its id or code and a name.
 */
import { examples } from '@/host/examples'
import {
  receivableReport,
  receivableReportCollectShow,
  receivableReportCustomer,
  receivableReportLrzx,
  receivableReportShow,
} from './pages'

export default examples(
  [receivableReportCollectShow, {}, 'boss'],
  [receivableReportShow, {}, 'boss'],
  [receivableReportLrzx, { companyId: 101, name: '苏南建材部' }, 'boss'],
  [receivableReport, {}, 'boss'],
  [receivableReportCustomer, { sapLrzxCode: 'LR101', sapLrzxName: '钢结构一部利润中心' }, 'boss'],
)
