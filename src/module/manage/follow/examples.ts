/*
 * Opens the follow list as an example, without extras.
 */
import { examples } from '@/host/examples'
import { followList } from './pages'

export default examples([followList])
