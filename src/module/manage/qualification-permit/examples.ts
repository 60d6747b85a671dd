/*
 * Opens both pages for one company, and the permits also with `index` 3.
 */
import { examples } from '@/host/examples'
import { businessNews, qualificationPermitInfo } from './pages'

const company = { customerName: '江苏恒屹金属材料有限公司', qichaCompanyId: 'qcc-501' }

export default examples(
  [qualificationPermitInfo, company],
  [qualificationPermitInfo, { ...company, index: 3 }],
  [businessNews, company],
)
