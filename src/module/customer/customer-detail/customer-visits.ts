/*
 * Describes the list of visits to a customer and the tables that count them. The two work together
 * through the filter: a row of a count table carries `by`, whose keys are the hidden filter fields
 * of the list, so a tapped count becomes the filter for the next load.
 */
import { openPage } from '@/host/windows'
import {
  findInterviewDetailListByCstmr,
  type CustomerVisitFilter,
  type VisitCounts,
} from '@/api/customer-records'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Id, PageQuery } from '@/common/types'
import { mayOpen } from '@/records/customer/of-customer'
import { visitPage } from '@/records/visit/open-visit'
import { hiddenField } from '@/ui/input/fields'
import { countsBy } from '@/ui/list/count-table'
import { listKind } from '@/ui/list/list-kind'

/** Visits to a customer. */
export const customerVisits = listKind({
  title: '走访列表',
  // Filter values without a field in the panel: a tapped count sets them.
  filter: {
    fields: [
      hiddenField('interviewType', '走访类型', 'typeName'),
      hiddenField('createDepId', '走访部门', 'depName'),
      hiddenField('year', '走访时间'),
    ],
  },
  // Names the fields it passes on, so page numbers and the display names `typeName` and `depName`
  // don't reach the request. The user's grade is read when the list loads, not when this module
  // does.
  load: ({
    customerId,
    interviewType,
    createDepId,
    year,
  }: { customerId: Id } & CustomerVisitFilter & PageQuery) =>
    findInterviewDetailListByCstmr({
      customerId,
      interviewType,
      createDepId,
      year,
      grade: app.getUser().grade,
    }),
  wait: '加载中',
  name: ({ interviewCode }) => interviewCode,
  rows: [
    {
      label: '走访人/时间',
      value: ({ interviewUserIds, createDate }) => `${interviewUserIds || '--'} / ${day(createDate)}`,
    },
    { label: '走访类型', value: 'interviewTypeDesc' },
    { label: '二级部门', value: 'createDepName' },
    { label: '状态', value: 'interviewStatusDesc', tone: 'state' },
  ],
  canOpen: mayOpen,
  // The type of the visit decides which page opens, while `mayOpen` above decides whether the
  // visit can be opened.
  open: ({ id, interviewCode, interviewType }) =>
    openPage(visitPage(interviewType), { interviewId: id, interviewCode }),
})

/** Visits to a customer, counted by type, by department and by year. */
export const visitCounts = ({ typeList = [], depList = [], yearList = [] }: VisitCounts) => [
  countsBy(
    '走访类型',
    '走访次数',
    typeList.map(({ name, type, num }) => ({ name, num, by: { interviewType: type, typeName: name } })),
  ),
  countsBy(
    '走访部门',
    '走访次数',
    depList.map(({ name, id, num }) => ({ name, num, by: { createDepId: id, depName: name } })),
  ),
  countsBy(
    '走访时间',
    '走访次数',
    yearList.map(({ year = '', num }) => ({ name: String(year), num, by: { year: String(year) } })),
  ),
]
