/*
 * Opens the risks of one company without `index` and with three values of it, then those of a
 * second company.
 */
import { examples } from '@/host/examples'
import { riskBasicInfo } from './pages'

const company = { customerName: '江苏恒屹金属材料有限公司', qichaCompanyId: 'qcc-501' }

export default examples(
  [riskBasicInfo, company],
  [riskBasicInfo, { ...company, index: 5 }],
  [riskBasicInfo, { ...company, index: 13 }],
  [riskBasicInfo, { ...company, index: 19 }],
  // A company without data
  [riskBasicInfo, { customerName: '宁波沐桓港机制造有限公司', qichaCompanyId: 'qcc-503' }],
)
