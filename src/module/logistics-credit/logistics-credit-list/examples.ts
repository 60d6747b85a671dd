/*
 * Lists the example openings of the two logistics credit lists, each without parameters or a named
 * account.
 */
import { examples } from '@/host/examples'
import { logisticsCreditList, logisticsCreditListNew } from './pages'

export default examples([logisticsCreditList], [logisticsCreditListNew])
