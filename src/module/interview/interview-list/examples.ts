/*
 * Opens the visit list plainly as a leader, and on its pending tab.
 */
import { examples } from '@/host/examples'
import { interviewList } from './pages'

export default examples([interviewList, {}, 'leader'], [interviewList, { queryType: 'pending' }])
