import { examples } from '@/host/examples'
import * as pages from './pages'

export default examples(
  [pages.meetingList, { kind: 2, organId: 101 }],
  [pages.meetingDetail, { meetingId: 74_001 }],
  [pages.comment, { meetingId: 74_001 }],
)
