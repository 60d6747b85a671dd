import { examples } from '@/host/examples'
import { interviewDetail } from './pages'

export default examples(
  [interviewDetail, { interviewId: 5001 }],
  // With photos of the signing
  [interviewDetail, { interviewId: 5005 }],
)
