/*
 * Gives the tab page one example, without parameters, opened as the account `logistics`.
 */
import { examples } from '@/host/examples'
import { logisticsCreditTab } from './pages'

export default examples([logisticsCreditTab, {}, 'logistics'])
