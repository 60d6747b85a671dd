/*
 * Defines the two lists of risk-control meetings, under way and held, and the filter with which a
 * tapped count opens them. Both lists share their card, most rows and most filter fields, and each
 * adds one field of its own. They load through the same request: the first passes on the `node`
 * that the user chose, the second fixes it to `OVER`. `filterOf` translates a count's filter into
 * the fields that these lists send.
 */
import { openPage } from '@/host/windows'
import type { RiskMeeting } from '@/api/risk-meeting'
import { findMeetingList, type MeetingFilter } from '@/api/risk-meeting-lists'
import { app } from '@/common/app'
import { day, daysOfMonth } from '@/common/dates'
import type { Code, PageQuery } from '@/common/types'
import {
  creditTypes,
  levels,
  levelText,
  OVER,
  PAUSED,
  results,
  statusText,
  steps,
} from '@/records/meeting/codes'
import { levelFirst } from '@/records/unit/unit-fields'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { codeOptions, hiddenField, type ChoiceQuery, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { creditRiskMeeting, type CountedMeetings } from '../pages'

type Filter = MeetingFilter & { queryType?: Code; signName: string }

const level: ChoiceQuery<Filter> = { label: '风控级别', field: 'level', control: 'choice', options: levels }
const creditType: ChoiceQuery<Filter> = {
  label: '授信类型',
  field: 'creditType',
  control: 'choice',
  options: creditTypes,
}
/** The most used filters, also shown above the list. */
export const quickChoices = [
  { label: level.label, field: level.field, options: [{ value: '', text: level.label }, ...levels] },
  {
    label: creditType.label,
    field: creditType.field,
    options: [{ value: '', text: '全部' }, ...creditTypes],
  },
]

/**
 * `own` is the choice that differs between the lists: the meeting's status for those under way,
 * the result for those held.
 */
const fields = (own: QueryField<Filter>): QueryField<Filter>[] => [
  ...levelFirst({ 事业部: 'officeId', 一级部门: 'companyId', 二级部门: 'depId' }),
  { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
  creditType,
  { label: '会议日期', field: 'beginDate', until: 'endDate', control: 'days' },
  own,
  level,
]

const rows: FieldRow<RiskMeeting>[] = [
  { label: '风控会单号', value: 'meetingCode' },
  {
    label: '发起人/时间',
    // Each half gets its own dashes, so a missing name doesn't hide the date.
    value: ({ userName, meetingDate }) => `${userName || '--'} / ${day(meetingDate) || '--'}`,
  },
  { label: '授信部门', value: 'depName', as: orDashes },
  { label: '风控级别', value: 'level', as: levelText },
]
const card = {
  wait: '加载中',
  // Don't reload when the user returns to this tab.
  keepsRows: true,
  name: ({ title = '' }: RiskMeeting) => title,
  open: ({ id }: RiskMeeting) => openPage(creditRiskMeeting, { meetingId: id }),
}

/**
 * Compares whole ids, so user 3 isn't found in "12,35". An empty list splits into one empty
 * string, which an empty user id would match; the "-" prevents that.
 */
const asksForVote = ({ status, currentNodeNotVoteIds }: RiskMeeting) =>
  Number(status) !== PAUSED &&
  (currentNodeNotVoteIds ?? '').split(',').includes(String(app.getUser().crmUserId || '-'))

export const meetingsUnderWay = listKind({
  ...card,
  title: '进行中',
  filter: {
    fields: fields({
      label: '会议状态',
      field: 'node',
      control: 'choice',
      options: [...codeOptions('10 待召集 2 暂停 20 驳回'), ...steps, ...codeOptions('90 维护纪要')],
    }),
  },
  load: (query: Filter & PageQuery) => findMeetingList(query),
  tags: (meeting) => (asksForVote(meeting) ? [{ text: '请表决', tone: 'waiting' }] : []),
  rows: [...rows, { label: '状态', value: statusText, tone: 'state' }],
})

export const meetingsHeld = listKind({
  ...card,
  title: '已完成',
  filter: {
    fields: [
      ...fields({ label: '表决结果', field: 'result', control: 'choice', options: results }),
      hiddenField('sign', '表决意见', 'signName'),
    ],
  },
  // `node` comes after the spread, so that no value in the query can replace it.
  load: (query: Filter & PageQuery) => findMeetingList({ ...query, node: OVER }),
  tags: ({ result }) => (result ? [{ text: result, tone: 'state' }] : []),
  rows: [...rows, { label: '表决用时', value: 'expend', as: orDashes }],
})

/** Filter for the meetings behind a tapped count. */
export function filterOf({ month = '', result = '', tabIndex: _, ...by }: CountedMeetings): Partial<Filter> {
  // "202603" becomes "2026-03" before the days are worked out. An empty month passes through
  // unchanged.
  const [beginDate, endDate] = daysOfMonth(month.replace(/^(\d{4})(\d)/, '$1-$2'))
  // 不通过 is not sent as a result. It becomes the hidden field `sign`, with 不同意 as the text that the
  // user sees, and `result` is left out. 通过 stays an ordinary result.
  const isRefused = result === '不通过'
  // `tabIndex` is dropped above, because it picks the list and is no field of the filter.
  return {
    ...by,
    beginDate,
    endDate,
    ...(isRefused ? { sign: '通过', signName: '不同意' } : { result }),
  }
}
