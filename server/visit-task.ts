import type { Task } from './data/visit-tasks'
import {
  byId,
  done,
  has,
  is,
  paged,
  refuse,
  select,
  since,
  until,
  type Filters,
  type Operations,
} from './operation'

const taskFilters: Filters<Task> = {
  statusList: is(({ taskStatus }) => taskStatus),
  companyId: is(({ companyId }) => companyId),
  depId: is(({ depId }) => depId),
  customerId: is(({ customerId }) => customerId),
  createByName: has(({ createByName }) => createByName),
  startCreateDate: since(({ createDate }) => createDate),
  endCreateDate: until(({ createDate }) => createDate),
}

export const visitTask: Operations = {
  getInterviewTaskPage: ({ data, fields }) => paged(select(data.visitTasks, fields, taskFilters), fields),
  deleteTask({ data, fields, user }) {
    const found = byId(data.visitTasks, fields.taskId)
    if (found?.createBy.id !== user.id || found.taskStatus !== 1) return refuse('该任务不能删除')
    data.visitTasks = data.visitTasks.filter((each) => each !== found)
    return done
  },
}
