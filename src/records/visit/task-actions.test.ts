/*
 * Checks which actions `mayDo` leaves of `taskActions`, comparing their titles in order, joined by
 * spaces. Each case is a function of the signed-in user's id, so its task can name that user or
 * `OTHER` as creator, leader or executor.
 */
import { expect, test } from 'vitest'
import type { VisitTask } from '@/api/visit-task'
import { app } from '@/common/app'
import { mayDo } from '@/ui/actions/record-action'
import { signInAs } from '@tests/app'
import { taskActions } from './task-actions'

const OTHER = 99

test.each<[account: string, task: (me: number) => Partial<VisitTask>, offered: string]>([
  [
    'leader',
    (me) => ({ taskStatus: 1, createBy: { id: me }, companyLeaderId: me }),
    '修改 删除 直接回复 指派任务',
  ],
  ['leader', (me) => ({ taskStatus: 1, createBy: { id: OTHER }, companyLeaderId: me }), '直接回复 指派任务'],
  ['leader', (me) => ({ taskStatus: 2, createBy: { id: me }, companyLeaderId: me, executor: OTHER }), ''],
  ['demo', (me) => ({ taskStatus: 2, executor: me }), '回复'],
  ['demo', (me) => ({ taskStatus: 2, executor: me, procstmrInterview: {} }), ''],
  ['demo', (me) => ({ taskStatus: 1, companyLeaderId: me }), '直接回复'],
])('actions that %s can use for a task, case %#', async (account, task, offered) => {
  await signInAs(account)
  // The task is built only after signing in, because its ids must match the current user's.
  const found = mayDo(taskActions, task(Number(app.getUser().crmUserId)) as VisitTask)
  expect(found.map(({ title }) => title).join(' ')).toBe(offered)
})
