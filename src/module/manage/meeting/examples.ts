/*
 * Opens the three meeting pages; detail and answer form share one meeting.
 */
import { examples } from '@/host/examples'
import * as pages from './pages'

export default examples(
  [pages.meetingList, { kind: 2, organId: 101 }],
  [pages.meetingDetail, { meetingId: 74_001 }],
  [pages.comment, { meetingId: 74_001, about: '苏南建材部月度经营分析会' }],
)
