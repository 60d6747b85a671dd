/*
 * Creates fourteen sample visit tasks and defines their two-step workflow: a leader assigns the
 * task, then the executor replies. The generator picks issuer, executor, customer and status by
 * index, and adds the executor's fields only to tasks that are already assigned. `moveTo` finally
 * stores the status with its text.
 */
import type { VisitTask } from '@/api/visit-task'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { leadersOf, type Person } from './people'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface Task extends Stored<VisitTask> {
  customerId: number
  customerName: string
}

const steps = [
  step<Task>(1, '指派走访任务', 'companyLeaderId', 'assign-task'),
  step<Task>(2, '回复走访任务', 'executor', 'reply-task'),
]

export const taskWorkflow: Workflow<Task> = {
  busiType: 'pro_cstmr_interview_task',
  busiName: '走访任务',
  steps: () => steps,
  otherStatuses: { 3: '已回复' },
  passed: 3,
  statusOf: ({ taskStatus }) => taskStatus,
  // The name passed by `moveTo` is ignored: step 1 is called 指派走访任务, but the record shows 待指派. The
  // array is indexed by status, and its empty first entry only fills position 0.
  setStatus: (task, taskStatus) =>
    Object.assign(task, { taskStatus, taskStatusDesc: ['', '待指派', '待回复', '已回复'][taskStatus] }),
  message: ({ customerId, customerName }) => ({
    customerId,
    content: `请于本周内走访${customerName}并回复。`,
  }),
}

/** Visit tasks assigned by leaders, latest first. */
export function createVisitTasks(people: Person[], customers: Customer[]): Task[] {
  const issuers = people.filter(({ loginName }) => loginName === 'boss' || loginName === 'leader')
  const executors = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  return Array.from({ length: 14 }, (_, index) => {
    const id = 5401 + index
    const issuer = issuers[index % issuers.length]!
    // Every third task, from index 0 on, goes to the first person; the others rotate among
    // managers with a department.
    const executor = index % 3 ? executors[index % executors.length]! : people[0]!
    const { id: customerId, customerName } = customers[(index * 5) % customers.length]!
    const createDate = daysAgo(index + 1, 9, 12)
    const status = [1, 2, 1, 1, 2][index % 5]!
    // The leader who assigns is the executor's, not the issuer's. `executor` stays unset at status
    // 1; at status 2 it is required, because `mayDecide` compares it with the user's id and would
    // otherwise let nobody reply.
    const task: Task = {
      id,
      taskCode: `${id}`,
      interviewCode: codeOf('RW', id, createDate),
      taskStatus: status,
      companyId: executor.company?.id,
      companyName: executor.company?.companyName,
      companyLeaderId: leadersOf(people, executor).companyLeader,
      customerId,
      customerName,
      interviewTarget: '了解下半年的用钢计划，并确认回款安排。',
      noticeUser: '',
      createBy: { id: issuer.id, userName: issuer.userName },
      createByName: issuer.userName,
      createDate,
      updateDate: createDate,
      ...(status > 1 && {
        depId: executor.sysDep?.id,
        depName: executor.sysDep?.depName,
        executor: executor.id,
        executorName: executor.userName,
      }),
    }
    return moveTo(taskWorkflow, task, status)
  })
}
