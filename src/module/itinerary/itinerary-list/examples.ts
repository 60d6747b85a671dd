/*
 * Opens the list without a tab index, then on the applications as `leader`.
 */
import { examples } from '@/host/examples'
import { itineraryList } from './pages'

export default examples([itineraryList, { isFromRemind: '0' }], [itineraryList, { tabIndex: '2' }, 'leader'])
