/*
 * Describes two lists of special visits, one for a single customer and one with a filter and a
 * count above it. Both call `getSpecialVisitPage` and spread `card`, so they share the heading of
 * a card, its state tag and the detail page it opens. The rows for period, supervised items and
 * last update are shared as well, and each list puts its own rows in front of them.
 */
import { openPage } from '@/host/windows'
import { getSpecialVisitPage, type SpecialVisitFilter, type SpecialVisitRecord } from '@/api/special-visit'
import { minute } from '@/common/dates'
import { interviewSpecialDetail } from '@/module/itinerary/interview-special-detail/pages'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { codeOptions, hiddenField } from '@/ui/input/fields'
import { listKind, type CardList } from '@/ui/list/list-kind'
import { findPeople } from '../unit/find-people'

type Filter = SpecialVisitFilter & {
  /**
   * Text shown for the person chosen in the 发起人 field, whose id is kept under `createBy.id`.
   */
  creatorName?: string
  /** Name of the leader or customer whose count the user has tapped, shown above the list. */
  counted?: string
}

const leaderRow: FieldRow<SpecialVisitRecord> = { label: '走访领导', value: 'interviewLeaderNames' }
const rows: FieldRow<SpecialVisitRecord>[] = [
  {
    label: '走访时间',
    // The defaults keep the word "undefined" out of the row: a visit without an end date reads
    // "2025-03-01 - ".
    value: ({ interviewDateStart = '', interviewDateEnd = '' }) =>
      `${interviewDateStart} - ${interviewDateEnd}`,
  },
  {
    label: '督办事项',
    // `superviseNum2` counts the items still open, so it is subtracted: 5 and 2 give "共5项，3项已完结".
    value: ({ superviseNum1 = 0, superviseNum2 = 0 }) =>
      `共${superviseNum1}项，${superviseNum1 - superviseNum2}项已完结`,
  },
  { label: '最近更新', value: ({ updateDate }) => minute(updateDate) },
]

const card = {
  // Puts each customer of the visit on a line of its own.
  name: ({ interviewCstmrinfos = [] }) =>
    interviewCstmrinfos.map(({ customerName }) => customerName).join('\n'),
  tags: ({ interviewStatusDesc: text = '' }) => [{ text, tone: 'state' }],
  open: ({ id }) => openPage(interviewSpecialDetail, { interviewSpecialId: id }),
} satisfies Partial<CardList<SpecialVisitRecord>>

/** Special visits to one customer. */
export const customerSpecialVisits = listKind<SpecialVisitRecord, SpecialVisitFilter>({
  ...card,
  title: '专项走访',
  wait: '加载中',
  load: getSpecialVisitPage,
  rows: [{ label: '表单编号', value: 'interviewCode' }, leaderRow, ...rows],
})

/**
 * The two hidden fields filter by id, and each depends on the visible text field for the same
 * thing. Without that link, an id set by tapping a count would go on narrowing the list after the
 * user types another name.
 */
export const specialVisits = listKind<SpecialVisitRecord, Filter>({
  ...card,
  title: '专访列表',
  size: 5,
  wait: '加载中...',
  empty: '无记录！',
  filter: {
    title: '专访查询',
    fields: [
      { ...hiddenField('interviewLeaderIds', '专访领导', 'counted'), dependsOn: 'interviewerNames' },
      { ...hiddenField('customerId', '专访客户', 'counted'), dependsOn: 'customerName' },
      { label: '客户名称', field: 'customerName', control: 'text' },
      { label: '走访人', field: 'interviewerNames', control: 'text' },
      { label: '发起人', field: 'createBy.id', control: 'search', find: findPeople(), text: 'creatorName' },
      { label: '走访时间', field: 'interviewDateStart', until: 'interviewDateEnd', control: 'days' },
      {
        label: '专项走访类型',
        field: 'interviewType',
        control: 'choice',
        options: codeOptions('1 我司出访 2 客户来访'),
      },
      {
        label: '走访状态',
        field: 'interviewStatus',
        control: 'choice',
        options: codeOptions('0 草稿 10 督办中 20 已完结'),
      },
    ],
  },
  load: getSpecialVisitPage,
  head: (count) => `共有专访 ${count} 次`,
  rows: [leaderRow, { label: '陪同人员', value: 'interviewerNames', as: orDashes }, ...rows],
})
