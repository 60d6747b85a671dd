import type { CreditApplication } from '@/api/credit'
import type { User } from '@/common/app'
import { ordinary, ruleFor } from '../steps/action-rule'

/** Who acts at a step, on pages from before an application named the holder of its step. */
const holders: Record<number, keyof CreditApplication> = {
  13: 'officeLeaderId',
  15: 'officeAssistantId',
  17: 'twoLevelResPerson',
}
const statuses = [2, 3, 5, 13, 14, 15, 16, 17]

/** What the user may do with an application or a recovery order. `more` are further statuses that the page knows. */
export function olderAction(record: CreditApplication, user: User, more: number[] = []) {
  const rules = ordinary
    .filter(({ status }) => [...statuses, ...more].includes(status))
    .map((rule) => ({ ...rule, user: holders[rule.status] ?? rule.user }))
  return ruleFor(rules, record, user)
}
