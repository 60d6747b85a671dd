/*
 * Opens the investigation list plainly, and as a leader on its pending tab.
 */
import { examples } from '@/host/examples'
import { investList } from './pages'

export default examples([investList, {}], [investList, { queryType: 'pending' }, 'leader'])
