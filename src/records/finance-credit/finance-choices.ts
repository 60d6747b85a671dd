import { chinaTime } from '@/common/dates'
import type { Id } from '@/common/types'
import type { Choice, Decision } from '@/ui/decision/step'

// Where 3 refuses a customer's credit, it sends a finance credit back to this step.
export const PASS = 1
const RESTART = 2
const RETURN = 3
const REFUSE = 4

/** The four ways to decide about finance and supply-chain credits. */
export const financeChoices: Choice[] = [
  { code: PASS, label: '通过', opinion: '通过。' },
  { code: REFUSE, label: '拒绝', opinion: '拒绝。' },
  { code: RESTART, label: '驳回后重走流程', opinion: '驳回。', node: true },
  { code: RETURN, label: '驳回后到本节点', opinion: '驳回。', node: true },
]

/** What all their steps ask alike. */
export const financeStep = {
  choices: financeChoices,
  noNode: '请选择您的驳回的节点！',
  opinion: { placeholder: '非必填，如驳回，请填写驳回原因。' },
  confirm: ({ choice }: Decision) => `您的审核意见为：${choice.opinion}请再次确认！`,
}

/** A decision as it is sent, about the state that the record shows. */
export const decisionFields = (
  { id, updateDate }: { id: Id; updateDate?: string },
  { choice, node, opinion }: Decision,
) => ({
  id,
  oType: String(choice.code),
  opinion,
  updateDate: chinaTime(updateDate),
  ...(choice.node && { newStatus: node }),
})
