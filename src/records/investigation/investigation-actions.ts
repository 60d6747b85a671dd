/*
 * Defines what a user can do with a credit investigation: submit, edit, cancel or review it. The
 * rules on who may do what come from the shared review module, which knows nothing of this form,
 * so `reviewed` first converts the form to the shape those rules expect. Actions that change the
 * record end in `investigationChanged`, which refreshes the open pages.
 */
import { openPage } from '@/host/windows'
import {
  investCancel,
  investReviewRejected,
  investReviewThrough,
  investToReview,
  type CreditInvestigationForm,
} from '@/api/invest'
import { app } from '@/common/app'
import { createInvestRecord } from '@/module/invest/create-invest-record/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import {
  isDraft,
  isOpenToCreator,
  listsReview,
  offersReview,
  reviewProblem,
  type Reviewed,
} from '../review/review'
import { reviewAction, submitAction } from '../review/review-actions'
import { investigationChanged } from './investigation-changed'

type Action = RecordAction<CreditInvestigationForm>

const NOUN = '资信调查表'
/**
 * `status` and `creator` come after the spread, so they win over fields of the same name in the
 * form. Without a `createBy` the creator is undefined.
 */
const reviewed = ({ investStatus, createBy, ...rest }: CreditInvestigationForm): Reviewed => ({
  ...rest,
  status: investStatus,
  creator: createBy?.id,
})
const user = () => app.getUser()
const record = ({ id }: CreditInvestigationForm) => `investigation ${id}`

/**
 * The arrow around `investigationChanged` drops whatever arguments `changed` receives. Passed
 * directly, the first of them would be taken for `passed` and could refresh the list of finished
 * reviews instead of the pending one.
 */
export const submitInvestigation: Action = {
  ...submitAction({ record, send: ({ id }) => investToReview(id), changed: () => investigationChanged() }),
  when: (form) => isDraft(reviewed(form)) && user().isPrivilege('submit-to-invest'),
}

export const mayEdit = (form: CreditInvestigationForm) => isOpenToCreator(reviewed(form), user())

export const editInvestigation: Action = {
  title: '修改',
  when: mayEdit,
  open: ({ id }) => openPage(createInvestRecord, { investId: id }),
}

export const cancelInvestigation: Action = {
  title: '作废',
  when: mayEdit,
  record,
  ask: { text: '确认作废此数据?' },
  choices: [{ title: '确认', send: investCancel, changed: () => investigationChanged() }, '取消'],
}

/**
 * Here `investigationChanged` is passed without a wrapper, so the first argument of the call
 * decides between the pending and the finished list.
 */
export const reviewInvestigation: Action = {
  ...reviewAction({
    record,
    noun: NOUN,
    title: `审核${NOUN}`,
    pass: ({ id }) => investReviewThrough(id),
    reject: ({ id }, reason) => investReviewRejected(id, reason),
    changed: investigationChanged,
  }),
  when: (form) => offersReview(reviewed(form), user(), 'review-to-invest'),
  problem: (form) => reviewProblem(reviewed(form), user(), NOUN),
}

/** The review button in lists, shown to all users with the privilege. */
export const listedReview: Action = {
  ...reviewInvestigation,
  // Only the condition is replaced; `problem` and the review dialog stay those of
  // `reviewInvestigation`.
  when: (form) => listsReview(reviewed(form), user(), 'review-to-invest'),
}
