import { examples } from '@/host/examples'
import { advancePaymentSummary, receivablesSummary } from './pages'

export default examples([receivablesSummary, {}, 'boss'], [advancePaymentSummary, {}, 'boss'])
