/*
 * Opens the detail page of task 5401 as a leader.
 */
import { examples } from '@/host/examples'
import { taskDetail } from './pages'

export default examples([taskDetail, { taskId: 5401 }, 'leader'])
