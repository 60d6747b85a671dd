/*
 * Keeps the tasks that ask a company to visit a customer, from creation through assignment to
 * deletion. A task is created or edited by its author, then passed on with a department and an
 * executor, and the visit that answers it points back through its taskId. Steps that change a task
 * also update the to-dos of the task workflow, after the task itself has been changed. Lookups
 * that fail are answered with a refusal before anything is written.
 */
import type { VisitDetail } from '@/api/visit'
import { customerOf } from './customer'
import { now } from './data'
import { codeOf } from './data/days'
import { taskWorkflow, type Task } from './data/visit-tasks'
import { moveTo } from './data/workflows'
import { decide, endToDos, sendToDos } from './decide'
import {
  byId,
  done,
  has,
  is,
  numberIn,
  paged,
  refuse,
  select,
  since,
  until,
  type Filters,
  type Operations,
} from './operation'

/** Fields of a visit that the first step of an answer shows. */
const frameOf = ({ id, field1, field3, field4, interviewDate }: VisitDetail) => ({
  id,
  interviewLeader: field1,
  interviewAddress: field3,
  customerPhone: field4,
  interviewDate,
})

const taskFilters: Filters<Task> = {
  statusList: is(({ taskStatus }) => taskStatus),
  companyId: is(({ companyId }) => companyId),
  depId: is(({ depId }) => depId),
  customerId: is(({ customerId }) => customerId),
  createByName: has(({ createByName }) => createByName),
  startCreateDate: since(({ createDate }) => createDate),
  endCreateDate: until(({ createDate }) => createDate),
}

/**
 * Grades of a person. They run the other way from the levels of the visit reports, where 2 stands
 * for divisions and 1 for companies.
 */
const DIVISION = 1
const COMPANY = 2

export const visitTask: Operations = {
  getTaskInfo({ data, fields }) {
    const found = byId(data.visitTasks, fields.taskId)
    // Visits made without a task have no taskId. The first check keeps them from matching when the
    // task is not found and both sides would be undefined.
    const answer = data.visits.find(({ taskId }) => taskId !== undefined && taskId === found?.id)
    return (
      found && {
        ...found,
        executeUserId: found.executor,
        procstmrInterview: answer && frameOf(answer.proCstmrInterviewDetail),
      }
    )
  },
  saveTask(ask) {
    const { data, user, fields } = ask
    const existing = byId(data.visitTasks, fields.id)
    const company = byId(data.companies, fields.companyId)
    const customer = customerOf(data, fields.customerId)
    if (!company || !customer) return refuse('没有找到该单位或客户')
    // Editing is open to the author alone, and only while the task is still in status 1, the state
    // in which it was created.
    if (existing && (existing.createBy.id !== user.id || existing.taskStatus !== 1))
      return refuse('该任务已不能修改')
    // An edited task keeps its id. A new one gets the highest id plus one: after 41 comes 42.
    const id = existing?.id ?? Math.max(...data.visitTasks.map((each) => each.id)) + 1
    // The old task is spread first and the fields below replace its values, so code, status,
    // author and creation date survive an edit. A company without a matching leader leaves
    // companyLeaderId undefined.
    const task: Task = {
      ...(existing ?? {
        id,
        taskCode: String(id),
        interviewCode: codeOf('RW', id, now()),
        taskStatus: 1,
        createBy: { id: user.id, userName: user.userName },
        createByName: user.userName,
        createDate: now(),
      }),
      updateDate: now(),
      companyId: company.id,
      companyName: company.companyName,
      companyLeaderId: data.people.find((each) => each.grade === COMPANY && each.company?.id === company.id)
        ?.id,
      customerId: customer.id,
      customerName: customer.customerName,
      interviewTarget: fields.interviewTarget,
      noticeUser: fields.noticeUser,
    }
    // An edit writes into the object already in the list, so other references to it see the
    // change. A new task goes to the front.
    if (existing) Object.assign(existing, task)
    else data.visitTasks.unshift(moveTo(taskWorkflow, task, 1))
    sendToDos(data, taskWorkflow, existing ?? task)
    return { id }
  },
  findLeader({ data, fields: { companyId } }) {
    const company = byId(data.companies, companyId)
    // Division leaders are matched through the division of the company, company leaders through
    // the company itself.
    return data.people
      .filter(
        (each) =>
          (each.grade === DIVISION && each.officeidforapp === company?.officeId) ||
          (each.grade === COMPANY && !!company && each.company?.id === company.id),
      )
      .map(({ id, userName, grade }) => ({ id, userName, grade: String(grade) }))
  },
  appointSave(ask) {
    const { data, fields } = ask
    const found = byId(data.visitTasks, fields.id)
    // The decision comes first; department and executor are stored only if it succeeds, so a
    // refused request leaves them as they were.
    const answer = decide(ask, taskWorkflow, found, 'pass')
    if (found && answer.success) {
      const { depName, executorName } = fields
      Object.assign(found, {
        depId: numberIn(fields.depId),
        depName,
        executor: numberIn(fields.executor),
        executorName,
      })
      // Runs after the assignment is stored, so the task handed over already carries its executor.
      sendToDos(data, taskWorkflow, found)
    }
    return answer
  },
  getInterviewTaskPage: ({ data, fields }) => paged(select(data.visitTasks, fields, taskFilters), fields),
  deleteTask({ data, fields, user }) {
    const found = byId(data.visitTasks, fields.taskId)
    // A missing task is refused here too, because its absent author differs from the user.
    if (found?.createBy.id !== user.id || found.taskStatus !== 1) return refuse('该任务不能删除')
    data.visitTasks = data.visitTasks.filter((each) => each !== found)
    endToDos(data, taskWorkflow, found)
    return done
  },
}
