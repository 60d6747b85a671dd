/*
 * Opens the page of an older visit for two different visits.
 */
import { examples } from '@/host/examples'
import { customerZoufangHistoryDetail } from './pages'

export default examples(
  [customerZoufangHistoryDetail, { interviewId: 59001 }],
  [customerZoufangHistoryDetail, { interviewId: 59002 }],
)
