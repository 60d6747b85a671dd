import type { Choice } from '@/ui/decision/step'

/** Codes of the decisions about a credit application. **Finance credits use other codes**, see `financeCode`. */
export const creditCode = { pass: 1, restart: 2, refuse: 3, return: 4 }

export const creditChoices: Choice[] = [
  { code: creditCode.pass, label: '通过', opinion: '通过。' },
  { code: creditCode.restart, label: '驳回后重走流程', opinion: '驳回。', node: true },
  { code: creditCode.refuse, label: '拒绝', opinion: '拒绝。' },
  { code: creditCode.return, label: '驳回后到本节点', opinion: '驳回。', node: true },
]
