/*
 * Describes the three tabs of the visit list: tasks, open visits and finished visits. The tabs use
 * one `Filter`, and each `load` renames its fields to those of its own request: `startDate`, for
 * example, becomes `startCreateDate` for tasks and `interviewStartTime` for visits. What a `load`
 * doesn't rename or take out, such as the page number, goes through in `query`.
 */
import { openPage } from '@/host/windows'
import { getInterviewPage, type VisitRecord } from '@/api/visit'
import { getInterviewTaskPage } from '@/api/visit-task'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Code, PageQuery } from '@/common/types'
import { taskDetail } from '@/module/interview/task-detail/pages'
import { OPEN_STATES, whoseFields, type WorkingFilter } from '@/records/review/working-lists'
import { allInterviewTypes } from '@/records/visit/codes'
import { openVisit } from '@/records/visit/open-visit'
import { listedTaskActions } from '@/records/visit/task-actions'
import { cancelVisit, editVisit, listedReview } from '@/records/visit/visit-actions'
import type { RecordAction } from '@/ui/actions/record-action'
import type { QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

interface Filter extends WorkingFilter {
  /** Part of a person's name. */
  visitUserName: string
  /**
   * Only the tabs of visits have a field for it.
   */
  interviewType: Code
}

/**
 * One control fills two fields: the first day goes to `startDate`, the last one to `endDate`.
 */
const days: QueryField<Filter> = { label: '走访日期', field: 'startDate', until: 'endDate', control: 'days' }
const person = (label: string): QueryField<Filter> => ({ label, field: 'visitUserName', control: 'text' })
const asked = { size: 4, wait: '加载中...', empty: '无记录！' }

const tasks = listKind({
  ...asked,
  title: '走访任务',
  filter: { title: '走访查询', fields: [...whoseFields, person('走访人'), days] },
  // Naming `interviewType` here takes it out of `query`, so that it isn't sent with the request
  // for tasks. The company and the department stay in `query` under their own names.
  load: ({ visitUserName, startDate, endDate, interviewType: _, ...query }: Filter & PageQuery) =>
    getInterviewTaskPage({
      ...query,
      statusList: '1,2',
      createByName: visitUserName,
      startCreateDate: startDate,
      endCreateDate: endDate,
    }),
  name: ({ customerName }) => customerName ?? '',
  rows: [
    { label: '任务单号', value: 'interviewCode' },
    { label: '执行单位', value: 'companyName' },
    { label: '下达领导', value: 'createByName' },
    { label: '下达时间', value: ({ createDate }) => day(createDate) },
    { label: '状态', value: 'taskStatusDesc', tone: 'state' },
  ],
  open: ({ id }) => openPage(taskDetail, { taskId: id }),
  actions: listedTaskActions,
})

/**
 * Builds a tab for the visits whose status is in `statusList`, a list separated by commas. The tab
 * of finished visits passes no `actions`.
 */
const visits = (title: string, statusList: string, actions?: RecordAction<VisitRecord>[]) =>
  listKind({
    ...asked,
    title,
    filter: {
      title: '走访查询',
      fields: [
        ...whoseFields,
        person('创建人'),
        days,
        { label: '走访模板', field: 'interviewType', control: 'choice', options: allInterviewTypes },
      ],
    },
    // Visits are searched by the unit that created them, so company and department are renamed as
    // well. `interviewType` stays in `query` and is sent as it is.
    load: ({ companyId, depId, visitUserName, startDate, endDate, ...query }: Filter & PageQuery) =>
      getInterviewPage({
        ...query,
        statusList,
        createCompanyId: companyId,
        createDepId: depId,
        createByName: visitUserName,
        interviewStartTime: startDate,
        interviewEndTime: endDate,
      }),
    // The customer and the department are on the record itself, while code, date, type and status
    // are in `proCstmrInterviewDetail`. The rows rely on it, so a record without it has to be left
    // out before it gets here.
    name: ({ customerName }) => customerName ?? '',
    rows: [
      { label: '走访单号', value: ({ proCstmrInterviewDetail: visit }) => visit.interviewCode },
      { label: '走访部门', value: 'createDepName' },
      { label: '创建时间', value: ({ proCstmrInterviewDetail: visit }) => day(visit.createDate) },
      {
        label: '走访类型',
        value: ({ proCstmrInterviewDetail: visit }) =>
          app.getCrmDictDataLabel('interview_type_detail', visit.interviewType),
      },
      {
        label: '状态',
        value: ({ proCstmrInterviewDetail: visit }) => visit.interviewStatusDesc,
        tone: 'state',
      },
    ],
    open: openVisit,
    actions,
  })

/**
 * The keys are the values of `queryType`. Pages pass them as plain strings when they open the
 * list, so a renamed key has to be changed there, too.
 */
export const tabs = {
  task: tasks,
  pending: visits('待处理', OPEN_STATES, [editVisit, cancelVisit, listedReview]),
  done: visits('已处理', '3,5'),
}
