import { examples } from '@/host/examples'
import { createInterviewParent } from './pages'

export default examples(
  [createInterviewParent],
  // A draft, and one with photos of the signing
  [createInterviewParent, { interviewId: 5001 }],
  [createInterviewParent, { interviewId: 5005 }],
)
