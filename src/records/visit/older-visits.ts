import { toast } from '@/host/dialogs'
import { fire, openPage } from '@/host/windows'
import { olderVisitPassed, olderVisitRejected, type OlderVisit } from '@/api/older-visit'
import { findInterviewDetailById } from '@/api/visit'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import { customerZoufangHistoryDetail } from '@/module/customer/customer-zoufang-history-detail/pages'
import { interviewReplyStep1 } from '@/module/interview/interview-reply/pages'
import {
  createDynamicInterviewRecord1,
  createStaticInterviewRecord1,
} from '@/module/interview/older-visit/pages'
import { lookUp } from '@/ui/data/look-up'
import type { RecordAction } from '@/ui/actions/record-action'
import { visitChanged } from './visit-changed'

export const STATIC = 1
export const DYNAMIC = 2
const ANSWER = 3

const IN_REVIEW = 1
const isEditable = (status: Code) => same(status, 0) || same(status, 2)

/** Text fields of the three older kinds of visits: static, dynamic, and the answer to a task. */
export const olderTexts: Record<
  number,
  { label: string; field: keyof OlderVisit & string; missing?: string }[]
> = {
  [STATIC]: [
    { label: '目前合作模式', field: 'cooperationType' },
    { label: '合作量', field: 'cooperationScale' },
    { label: '主要洽谈内容', field: 'talkContent' },
    { label: '合作前景', field: 'cooperationProspect' },
    { label: '生产经营情况', field: 'businessInfo' },
    { label: '信用额度建议', field: 'creditAdvise' },
  ],
  [DYNAMIC]: [{ label: '走访情况', field: 'interviewContent', missing: '走访情况选项不能为空' }],
  [ANSWER]: [
    { label: '走访任务目的', field: 'interviewTarget' },
    { label: '走访执行结果', field: 'interviewResult' },
  ],
}

/** The files of older visits are stored under type 3. */
export const olderFiles = (id: Id) => ({ busiType: '3', busiId: String(id) })

/** Tells open pages that the texts of an older visit were changed. */
export function olderVisitWritten(): void {
  fire(customerZoufangHistoryDetail, 'visitedUpdateRefresh')
  visitChanged()
}

/**
 * Answers to tasks are edited in the form for newer visits. There the same id may belong to another visit or to none,
 * so compare the codes first.
 */
async function editAnswer(interviewId: Id, code?: string) {
  const found = await lookUp(() => findInterviewDetailById(interviewId), { wait: '' })
  if (found?.proCstmrInterviewDetail.interviewCode === code)
    openPage(interviewReplyStep1, { interviewId, operationType: 'update' })
  else if (found !== undefined) toast('该历史走访表不能在手机上修改，请到电脑端修改')
}

export const olderVisitActions: RecordAction<OlderVisit>[] = [
  {
    title: '修改',
    when: ({ interviewStatus, createBy }) =>
      isEditable(interviewStatus) && same(createBy?.id, app.getUser().crmUserId),
    open({ id: interviewId, interviewCode, interviewType }) {
      const edited = { interviewId, operationType: 'visitedUpdate' }
      if (same(interviewType, STATIC)) openPage(createStaticInterviewRecord1, edited)
      if (same(interviewType, DYNAMIC)) openPage(createDynamicInterviewRecord1, edited)
      if (same(interviewType, ANSWER)) return editAnswer(interviewId, interviewCode)
    },
  },
  {
    title: '复核',
    primary: true,
    when: ({ interviewStatus }) =>
      same(interviewStatus, IN_REVIEW) && app.getUser().isPrivilege('interview-to-review'),
    record: ({ id }) => `older visit ${id}`,
    ask: { title: '走访复核' },
    choices: [
      '取消',
      { title: '复核拒绝', send: ({ id }) => olderVisitRejected(id), changed: () => visitChanged() },
      { title: '复核通过', send: ({ id }) => olderVisitPassed(id), changed: () => visitChanged() },
    ],
  },
]
