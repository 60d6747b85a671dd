import { visitWay, type Visit } from './data/visits'
import { decide, type Verdict } from './decide'
import {
  byId,
  done,
  has,
  is,
  refuse,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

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

const sought = ({ data, fields }: Ask) => byId(data.visits, fields.interviewId)
const by = (verdict: Verdict) => (ask: Ask) =>
  decide(ask, visitWay, sought(ask), verdict, { opinion: ask.fields.reviewRefuseRemarks })

export const visit: Operations = {
  findInterviewDetailById: (ask) => sought(ask) ?? null,
  interviewToReview: by('pass'),
  interviewReviewThrough: by('pass'),
  intviewReviewRejected: by('reject'),
  intviewCancel(ask) {
    const found = sought(ask)
    if (found?.createBy.id !== ask.user.id) return refuse('只有创建人可以作废')
    ask.data.visits = ask.data.visits.filter((each) => each !== found)
    return done
  },
}
