import { examples } from '@/host/examples'
import { officeInvestList } from './pages'

export default examples([officeInvestList, { officeId: 1 }, 'boss'])
