import { examples } from '@/host/examples'
import { clientTradeMgt, clientTradeMgt2, clientTradeMgt3, clientTradeMgtH } from './pages'

export default examples(
  [clientTradeMgt, {}, 'boss'],
  [clientTradeMgtH, {}, 'boss'],
  [clientTradeMgt2, { companyId: 101, companyName: '苏南建材部' }, 'boss'],
  [clientTradeMgt3, { depId: 1001, depName: '钢结构一部' }, 'boss'],
)
