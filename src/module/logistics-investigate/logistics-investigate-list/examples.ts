/*
 * Registers the list page, without extras, for the user 'logistics'.
 */
import { examples } from '@/host/examples'
import { logisticsInvestigateList } from './pages'

export default examples([logisticsInvestigateList, {}, 'logistics'])
