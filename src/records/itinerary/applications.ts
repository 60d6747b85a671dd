import { fire, openPage } from '@/host/windows'
import {
  auditApplication,
  cancelApplication,
  getApplicationPage,
  getOwnApplicationPage,
  type ApplicationQuery,
  type VisitApplication,
} from '@/api/itinerary'
import { app } from '@/common/app'
import { getMonth, minute, today } from '@/common/dates'
import { inLines } from '@/common/line-breaks'
import { toDoChanged } from '@/common/to-do-changed'
import { same } from '@/common/types'
import { leaderInterviewEdit, leaderInterviewList } from '@/module/itinerary/leader-interview/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import type { FieldRow } from '@/ui/field-rows'
import { listKind, type CardList } from '@/ui/list/list-kind'
import { openCustomer } from '../customer/open-customer'
import { openPlan } from './plans'

const AWAITING = 10
/** Leaders decide from the 1st to the 5th of the month in which the visit takes place. */
const LAST_DAY = 5

export const isAwaiting = ({ applicationStatus }: VisitApplication) => same(applicationStatus, AWAITING)

/** True if the user may decide about an application on this `day` ("2026-03-05"). */
export const mayAudit = (application: VisitApplication, userId: unknown, day: string): boolean =>
  isAwaiting(application) &&
  same(application.interviewLeader, userId) &&
  application.interviewDate === day.slice(0, 7) &&
  Number(day.slice(8)) <= LAST_DAY

/** Month whose visits leaders decide about now; after the 5th the next month. */
export const monthToAudit = () => getMonth(Number(today().slice(8)) > LAST_DAY ? 1 : 0)

const record = ({ id }: VisitApplication) => `visit application ${id}`

const audit = (title: string, text: string, approves: boolean): RecordAction<VisitApplication> => ({
  title,
  primary: approves,
  when: (application) => mayAudit(application, app.getUser().crmUserId, today()),
  record,
  ask: { text },
  choices: [
    '取消',
    {
      title: '确定',
      send: (application) => auditApplication(application, approves),
      done: '',
      mustRead: true,
      changed: toDoChanged,
    },
  ],
})

const isOwn = (application: VisitApplication) =>
  isAwaiting(application) && same(application.createBy?.id, app.getUser().crmUserId)

const cancel: RecordAction<VisitApplication> = {
  title: '删除',
  when: isOwn,
  record,
  ask: { text: '您确删除该走访申请' },
  choices: ['取消', { title: '确定', send: cancelApplication }],
}
const edit: RecordAction<VisitApplication> = {
  title: '编辑',
  primary: true,
  when: isOwn,
  open: ({ id }) => openPage(leaderInterviewEdit, { interviewId: id }),
}

const MAX_LENGTH = 20
/** Returns the first 20 characters of the matters to discuss. */
function shortMatters({ negotiationMatters }: VisitApplication): string {
  const text = inLines(negotiationMatters)
  return text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}...` : text
}

export const areaRow: FieldRow<VisitApplication> = {
  label: '走访区域',
  value: ({ provinceName = '', cityName = '' }) => `${provinceName} ${cityName}`,
}

const card = {
  size: 5,
  wait: '加载中...',
  name: ({ customerName = '' }) => customerName,
  tags: ({ applicationStatusDesc: text = '' }) => [{ text, tone: 'state' }],
  rows: [
    areaRow,
    { label: '走访领导', value: 'interviewLeaderName' },
    { label: '陪同人员', value: 'interviewerNames' },
    { label: '拟洽谈事项', value: shortMatters },
    { label: '申请部门', value: 'depName' },
  ],
} satisfies Partial<CardList<VisitApplication>>

/** Applications for leaders' visits, for the leaders who decide about them. */
export const visitApplications = listKind<VisitApplication, ApplicationQuery>({
  ...card,
  title: '走访申请',
  load: getApplicationPage,
  head: (count) => `共 ${count} 笔`,
  rows: [
    ...card.rows,
    { label: '申请人', value: ({ createBy }) => createBy?.userName },
    {
      // Tells the leader when he can decide, if he can't today
      label: '可审核日期',
      value: ({ interviewDate: month = '' }) => `${month}-01 至 ${month}-0${LAST_DAY}`,
      when(application) {
        const { crmUserId } = app.getUser()
        const isAsked = isAwaiting(application) && same(application.interviewLeader, crmUserId)
        return isAsked && !mayAudit(application, crmUserId, today())
      },
    },
    {
      label: '走访计划',
      value: 'interviewPlanCode',
      when: ({ interviewPlanId }) => !!interviewPlanId,
      open: ({ interviewPlanId }) => openPlan(interviewPlanId!),
    },
  ],
  actions: [audit('不同意', '您确定拒绝', false), audit('同意', '您确定审核通过', true)],
})

/** Applications for leaders' visits that the user himself has made. */
export const ownApplications = listKind<VisitApplication, { interviewDate?: string }>({
  ...card,
  title: '我提交的走访申请',
  load: getOwnApplicationPage,
  rows: [
    ...card.rows,
    {
      label: '申请人',
      value: ({ createBy, createDate, dataSource }) =>
        `${createBy?.userName ?? ''} / ${minute(createDate) || '--'} / ${dataSource || 'APP'}`,
    },
  ],
  open: openCustomer,
  canOpen: ({ customerId }) => !!customerId,
  actions: [cancel, edit],
})

/** Tells open pages that an application for a leader's visit was made or changed. */
export function applicationChanged(): void {
  fire(leaderInterviewList, 'refresh-list')
}
