import type { CreditApplication } from '@/api/credit'
import type { User } from '@/common/app'
import { ordinary, ruleFor } from '../steps/action-rule'

/** Fields that name who handles a status in older applications. Other statuses use the fields of `ordinary`. */
const holders: Record<number, keyof CreditApplication> = {
  13: 'officeLeaderId',
  15: 'officeAssistantId',
  17: 'twoLevelResPerson',
}
const statuses = [2, 3, 5, 13, 14, 15, 16, 17]

/** The user's next step for an application or a recovery order. `more`: further statuses that the page handles. */
export function olderAction(record: CreditApplication, user: User, more: number[] = []) {
  const rules = ordinary
    .filter(({ status }) => [...statuses, ...more].includes(status))
    .map((rule) => ({ ...rule, user: holders[rule.status] ?? rule.user }))
  return ruleFor(rules, record, user)
}
