/*
 * Decides what a user can do with a visit task and where each action leads. A task with status 1
 * is open to its creator and its leader, one with status 2 to its executor, and each condition
 * also needs a privilege. The user is read when a condition runs, so the shared action objects
 * stay right after another sign-in. Both kinds of reply open the same form with the task's id.
 */
import { openPage } from '@/host/windows'
import { deleteTask as sendDeletion, type VisitTask } from '@/api/visit-task'
import { app } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same, type Id } from '@/common/types'
import { assignTask } from '@/module/interview/assign-task/pages'
import { createUpdateTask } from '@/module/interview/create-update-task/pages'
import { interviewReplyStep1 } from '@/module/interview/interview-reply/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import { taskChanged } from './task-changed'

const ISSUED = 1
const ASSIGNED = 2

/**
 * Makes a condition for an action: the task has this status, and the user is the person returned by `who` and has the
 * privilege.
 */
const may =
  (who: (task: VisitTask) => Id | undefined, status: number, privilege: Privilege) => (task: VisitTask) =>
    same(task.taskStatus, status) &&
    same(who(task), app.getUser().crmUserId) &&
    app.getUser().isPrivilege(privilege)

/**
 * `createBy` can be absent, so this may return undefined instead of an id.
 */
const creator = ({ createBy }: VisitTask) => createBy?.id
const leader = ({ companyLeaderId }: VisitTask) => companyLeaderId
const mayReply = may(({ executor }) => executor, ASSIGNED, 'reply-task')
const reply = ({ id }: VisitTask) => openPage(interviewReplyStep1, { taskId: id, operationType: 'add' })

const remove: RecordAction<VisitTask> = {
  title: '删除',
  when: may(creator, ISSUED, 'delete-task'),
  record: ({ id }) => `visit task ${id}`,
  ask: { text: '你确认删除?' },
  choices: [
    { title: '确认', send: ({ id }) => sendDeletion(id), done: '删除成功。', changed: taskChanged },
    '取消',
  ],
}
const edit: RecordAction<VisitTask> = {
  title: '修改',
  when: may(creator, ISSUED, 'modify-task'),
  open: ({ id }) => openPage(createUpdateTask, { taskId: id }),
}
const steps: RecordAction<VisitTask>[] = [
  {
    title: '回复',
    primary: true,
    // An answer already attached to the task rules out another reply, even for its executor; an
    // empty object counts as an answer too.
    when: (task) => !task.procstmrInterview && mayReply(task),
    open: reply,
  },
  { title: '直接回复', when: may(leader, ISSUED, 'direct-reply-task'), open: reply },
  {
    title: '指派任务',
    primary: true,
    when: may(leader, ISSUED, 'assign-task'),
    open: ({ id, taskCode }) => openPage(assignTask, { taskId: id, taskCode }),
  },
]

/** Actions for a visit task on its page, and in lists. */
export const taskActions = [edit, remove, ...steps]
/**
 * Holds the same action objects as `taskActions`, with deletion before editing, so a change to an
 * action affects both arrays.
 */
export const listedTaskActions = [remove, edit, ...steps]
