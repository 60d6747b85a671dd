/*
 * Opens the visits of the current year, computed on load.
 */
import { examples } from '@/host/examples'
import { customerZoufangList } from './pages'

export default examples([
  customerZoufangList,
  { parentId: 5501, custName: '江苏恒岳钢结构有限公司', year: String(new Date().getFullYear()) },
])
