import { chinaTime } from '@/common/dates'
import type { Id } from '@/common/types'
import type { Choice, Decision } from '@/ui/decision/step'

/**
 * Codes for decisions about finance and supply-chain credits. **They differ from `creditCode`**, where 3 refuses and 4
 * sends back.
 */
export const financeCode = { pass: 1, restart: 2, return: 3, refuse: 4 }

/** Choices in a decision about a finance or supply-chain credit. */
const financeChoices: Choice[] = [
  { code: financeCode.pass, label: '通过', opinion: '通过。' },
  { code: financeCode.refuse, label: '拒绝', opinion: '拒绝。' },
  { code: financeCode.restart, label: '驳回后重走流程', opinion: '驳回。', node: true },
  { code: financeCode.return, label: '驳回后到本节点', opinion: '驳回。', node: true },
]

/** Settings common to all steps of the approval. */
export const financeStep = {
  choices: financeChoices,
  noNode: '请选择您的驳回的节点！',
  opinion: { placeholder: '非必填，如驳回，请填写驳回原因。' },
  confirm: ({ choice }: Decision) => `您的审核意见为：${choice.opinion}请再次确认！`,
}

/** Fields in which a decision is sent. `updateDate` tells the server which version of the record the user has seen. */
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
