/*
 * Opens the task form as a leader, blank and for task 5401.
 */
import { examples } from '@/host/examples'
import { createUpdateTask } from './pages'

export default examples([createUpdateTask, {}, 'leader'], [createUpdateTask, { taskId: 5401 }, 'leader'])
