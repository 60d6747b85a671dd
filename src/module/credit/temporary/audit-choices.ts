import type { TemporaryCreditLine } from '@/api/credit-risk'
import { same } from '@/common/types'
import type { Choice } from '@/ui/decision/step'

const FIRST_STEP = 10

/** Decisions about a temporary credit line. **Credit applications use other codes**, see `creditCode`. */
export const auditChoices = ({ rejectNode, temporaryStatus }: TemporaryCreditLine): Choice[] => [
  { code: '1', label: '通过', opinion: '通过。' },
  { code: '4', label: '拒绝', opinion: '拒绝。' },
  ...(rejectNode ? [] : [{ code: '2', label: '驳回重走流程', opinion: '驳回。', node: true }]),
  ...(rejectNode || same(temporaryStatus, FIRST_STEP)
    ? []
    : [{ code: '3', label: '驳回到本节点', opinion: '驳回。', node: true }]),
]
