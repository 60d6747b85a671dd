import type { Visit } from './data/visits'
import { has, is, since, until, type Filters } from './operation'

/** What lists of visits are narrowed by, under the names that they give it. */
export const visitFilters: Filters<Visit> = {
  'createBy.id': is(({ createBy }) => createBy.id),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  createDepId: is(({ createDepId }) => createDepId),
  customerId: is(({ customerId }) => customerId),
  customerName: has(({ customerName }) => customerName),
  createByName: has(({ createBy }) => createBy.userName),
  interviewType: is(({ proCstmrInterviewDetail: { interviewType } }) => interviewType),
  interviewStatus: is(({ proCstmrInterviewDetail: { interviewStatus } }) => interviewStatus),
  statusList: is(({ proCstmrInterviewDetail: { interviewStatus } }) => interviewStatus),
  'proCstmrInterviewDetail.interviewUserIds': ({ proCstmrInterviewDetail: { interviewUserIds } }, value) =>
    interviewUserIds!.split(',').includes(value),
  interviewStartTime: since(({ createDate }) => createDate),
  interviewEndTime: until(({ createDate }) => createDate),
  year: ({ createDate }, value) => createDate.startsWith(value),
}
