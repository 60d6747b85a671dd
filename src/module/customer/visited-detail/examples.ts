import { examples } from '@/host/examples'
import { visitedDetail } from './pages'

export default examples([visitedDetail, { interviewId: 5019 }])
