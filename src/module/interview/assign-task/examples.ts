import { examples } from '@/host/examples'
import { assignTask } from './pages'

export default examples([assignTask, { taskId: 5401 }, 'leader'])
