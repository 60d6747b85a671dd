import { examples } from '@/host/examples'
import { findLogisticsVisits } from '@/api/customer-records'
import { logisticsZoufangList } from './pages'

export default examples([
  logisticsZoufangList,
  async () => {
    const [collection] = await findLogisticsVisits({ customerId: 512, statusList: '' })
    return { parentId: collection!.id, custName: '太仓新泾仓储有限公司', year: '' }
  },
])
