/*
 * Builds the actions for a visit: submitting, editing, cancelling and reviewing. The rules about
 * status and people come from the shared review functions, which don't know visit records, so
 * `reviewed` first converts each record to the form they expect. Variants spread an existing
 * action and replace its `when`, keeping everything else.
 */
import { openPage } from '@/host/windows'
import {
  interviewReviewThrough,
  interviewToReview,
  intviewCancel,
  intviewReviewRejected,
  type VisitRecord,
} from '@/api/visit'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { createInterviewParent } from '@/module/interview/create-interview/pages'
import { interviewReplyStep1 } from '@/module/interview/interview-reply/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import {
  isCreator,
  isDraft,
  isOpenToCreator,
  listsReview,
  offersReview,
  reviewProblem,
  type Reviewed,
} from '../review/review'
import { reviewAction, submitAction } from '../review/review-actions'
import { TASK_TYPE } from './templates'
import { visitChanged } from './visit-changed'

/**
 * The status and creator come from the nested visit, but the two reviewers from the record around
 * it.
 */
const reviewed = ({
  proCstmrInterviewDetail: visit,
  companyLeader,
  twoLevelPerson,
}: VisitRecord): Reviewed => ({
  status: visit.interviewStatus,
  creator: visit.createBy?.id,
  companyLeader,
  twoLevelPerson,
})
const idOf = ({ proCstmrInterviewDetail }: VisitRecord) => proCstmrInterviewDetail.id
const user = () => app.getUser()
const record = (visit: VisitRecord) => `visit ${idOf(visit)}`

export const submitVisit: RecordAction<VisitRecord> = {
  ...submitAction({
    record,
    send: (visit) => interviewToReview(idOf(visit)),
    wait: '',
    // Called without an argument, so `passed` stays false and the pending list is refreshed, not
    // the done one.
    changed: () => visitChanged(),
  }),
  // Must follow the spread, or a `when` from `submitAction` would replace it.
  when: (visit) => isDraft(reviewed(visit)) && user().isPrivilege('submit-to-interview'),
}

/** Like `submitVisit`, but only for the creator of the visit. */
export const submitOwnVisit: RecordAction<VisitRecord> = {
  ...submitVisit,
  // Builds on the condition above, so changes to it apply here too. The `!` is needed because the
  // declared type leaves `when` optional.
  when: (visit) => submitVisit.when!(visit) && isCreator(reviewed(visit), user()),
}

export const editVisit: RecordAction<VisitRecord> = {
  title: '修改',
  when: (visit) => isOpenToCreator(reviewed(visit), user()),
  open({ proCstmrInterviewDetail: { id, interviewType }, customerId = '', customerName = '' }) {
    // Type 10 opens the reply form, while type 4, for example, opens the general visit form, which
    // also gets the customer.
    if (same(interviewType, TASK_TYPE))
      openPage(interviewReplyStep1, { interviewId: id, operationType: 'update' })
    else openPage(createInterviewParent, { interviewId: id, customerId, customerName })
  },
}

export const cancelVisit: RecordAction<VisitRecord> = {
  title: '作废',
  when: (visit) => isOpenToCreator(reviewed(visit), user()),
  record,
  ask: { text: '确定作废此数据?' },
  choices: [
    {
      title: '确认',
      // Sends the whole nested visit, unlike submitting and reviewing, which send its id.
      send: ({ proCstmrInterviewDetail }) => intviewCancel(proCstmrInterviewDetail),
      changed: () => visitChanged(),
    },
    '取消',
  ],
}

export const reviewVisit: RecordAction<VisitRecord> = {
  ...reviewAction({
    record,
    noun: '走访表',
    title: '走访复核',
    pass: (visit) => interviewReviewThrough(idOf(visit)),
    reject: (visit, reason) => intviewReviewRejected(idOf(visit), reason),
    changed: visitChanged,
  }),
  when: (visit) => offersReview(reviewed(visit), user(), 'review-to-interview'),
  problem: (visit) => reviewProblem(reviewed(visit), user(), '走访表'),
}

/** The review button in lists, shown to all users with the privilege. */
export const listedReview: RecordAction<VisitRecord> = {
  ...reviewVisit,
  // Only `when` differs; `problem` is still the one from `reviewVisit`.
  when: (visit) => listsReview(reviewed(visit), user(), 'review-to-interview'),
}
