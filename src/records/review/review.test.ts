/*
 * Checks `reviewProblem` and `offersReview` with small records and users built by hand. The first
 * is run through a table of cases and must return the exact message or `undefined`; the second is
 * asked about one record at both review levels.
 */
import { expect, test } from 'vitest'
import type { User } from '@/common/app'
import { offersReview, reviewProblem } from './review'

/**
 * The cast hides that just these two members exist; a rule that reads another user field would get
 * `undefined` here.
 */
const user = (crmUserId: number, ...privileges: string[]) =>
  ({ crmUserId, isPrivilege: (name: string) => privileges.includes(name) }) as User

// '123,34' with user 3 makes sure that ids are compared whole, not as parts of the text. The row
// with an empty leader shows that this check comes before the status.
test.each([
  [1, 12, '34', 12, undefined],
  [1, 12, '12,34', 34, '该走访表当前状态为经济责任人复核！'],
  [1, 12, '12,34', 3, '您不是该公司的经济责任人，不能复核该走访表！'],
  ['7', 12, '12,34', 12, undefined],
  [7, 12, '34', 12, '该走访表当前状态为二级责任人复核！'],
  [7, 12, '123,34', 3, '您不是二级责任人，不能复核该走访表！'],
  [7, '', '12', 12, '数据不完整，请先到电脑端填写完整'],
  [3, 12, '', 12, '请选择可以进行该操作的走访表！'],
])('status %s, leader %s, second level "%s", user %s: %s', (status, companyLeader, second, id, problem) => {
  expect(reviewProblem({ status, companyLeader, twoLevelPerson: second }, user(id), '走访表')).toBe(problem)
})

test('users with the privilege can review at the first level, users named in the record at the second', () => {
  const record = { companyLeader: 12, twoLevelPerson: '34' }
  expect(offersReview({ ...record, status: 1 }, user(34), 'review-to-interview')).toBe(false)
  expect(offersReview({ ...record, status: 1 }, user(12, 'review-to-interview'), 'review-to-interview')).toBe(
    true,
  )
  expect(offersReview({ ...record, status: 7 }, user(34), 'review-to-interview')).toBe(true)
  expect(offersReview({ ...record, status: 7 }, user(12, 'review-to-interview'), 'review-to-interview')).toBe(
    false,
  )
})
