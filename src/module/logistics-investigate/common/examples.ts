/*
 * Offers the risk summary picker as an example, without any extras.
 */
import { examples } from '@/host/examples'
import { selectRiskSummaryCode } from './pages'

export default examples([selectRiskSummaryCode, {}, 'logistics'])
