import { examples } from '@/host/examples'
import { createInterviewNew, createInterviewParent, templateTexts } from './pages'

export default [
  ...examples(
    [createInterviewParent],
    // With five texts, and with photos of the signing
    [createInterviewParent, { interviewId: 5043 }],
    [createInterviewParent, { interviewId: 5005 }],
    [createInterviewNew],
    [createInterviewNew, { interviewId: 5043 }],
  ),
  // Every other visit is written on the next template.
  ...templateTexts.flatMap((page, index) =>
    examples([page, { interviewId: 5001 + 2 * index, interviewType: index + 1 }]),
  ),
]
