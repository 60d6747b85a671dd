import { examples } from '@/host/examples'
import { createInterviewNew, createInterviewParent, templateTexts } from './pages'

export default [
  ...examples(
    [createInterviewParent],
    // Template with five texts, template with photos of a signing
    [createInterviewParent, { interviewId: 5043 }],
    [createInterviewParent, { interviewId: 5005 }],
    [createInterviewNew],
    [createInterviewNew, { interviewId: 5043 }],
  ),
  // The sample visits 5001, 5003, 5005 … use the templates in turn.
  ...templateTexts.flatMap((page, index) =>
    examples([page, { interviewId: 5001 + 2 * index, interviewType: index + 1 }]),
  ),
]
