/*
 * Sample visits to open, an ordinary one and a signing.
 */
import { examples } from '@/host/examples'
import { interviewDetail } from './pages'

export default examples(
  [interviewDetail, { interviewId: 5001 }],
  // A signing, with photos
  [interviewDetail, { interviewId: 5005 }],
)
