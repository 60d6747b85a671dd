import { examples } from '@/host/examples'
import { creditInvestigateCreate, logisticsDailyTrackCreate, logisticsInventoryCreate } from './pages'

export default examples(
  [creditInvestigateCreate, {}, 'logistics'],
  [creditInvestigateCreate, { investId: 22_001 }, 'logistics'],
  [logisticsInventoryCreate, {}, 'logistics'],
  [logisticsInventoryCreate, { investId: 6001 }, 'logistics'],
  [logisticsDailyTrackCreate, {}, 'logistics'],
  [logisticsDailyTrackCreate, { investId: 26_001 }, 'logistics'],
)
