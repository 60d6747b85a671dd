/*
 * Keeps the risk event types in groups and derives from them the filter fields for event lists.
 * The group chosen as `mainType` decides which types the second field offers. The period field
 * yields just a code, which `datesOf` turns into the two date strings for a query.
 */
import type { EventFilter } from '@/api/monitor'
import { formatDate } from '@/common/dates'
import { same, type Code } from '@/common/types'
import { codeOptions, type QueryField } from '@/ui/input/fields'

/** Types of risk events, in groups. */
const groups = [
  {
    value: 'so1',
    text: '工商信息',
    types: codeOptions(
      '4 法定代表人 5 注册资本 6 经营状态 7 股东 8 主要人员 21 对外投资 24 企业地址 25 经营范围 ' +
        '29 大股东变更 30 实际控制人变更 33 招投标',
    ),
  },
  {
    value: 'so2',
    text: '司法诉讼',
    types: codeOptions(
      '9 被执行人信息 10 失信被执行人 11 裁判文书 12 法院公告 13 开庭公告 14 司法拍卖 31 股权冻结 32 送达公告',
    ),
  },
  {
    value: 'so3',
    text: '经营风险',
    types: codeOptions(
      '15 行政处罚 16 严重违法 17 环保处罚 18 股权出质 19 动产抵押 20 经营异常 22 清算信息 23 简易注销 ' +
        '26 税收违法 27 欠税公告 28 融资动态',
    ),
  },
]

export const riskGroups = groups.map(({ value, text }) => ({ value, text }))
/**
 * An unknown or missing group gives an empty list, so callers need no check of their own.
 */
export const typesIn = (group: unknown) => groups.find(({ value }) => value === group)?.types ?? []

/** Filter fields for lists of events. */
export const typeFields: QueryField<EventFilter>[] = [
  { label: '风险大类', field: 'mainType', control: 'choice', options: riskGroups },
  {
    label: '风险类型',
    field: 'type',
    control: 'choice',
    dependsOn: 'mainType',
    options: ({ mainType }) => typesIn(mainType),
    when: ({ mainType }) => !!mainType,
  },
]

export const periodField: QueryField<{ period?: Code }> = {
  label: '变动日期',
  field: 'period',
  control: 'choice',
  options: codeOptions('1 近7天 2 近30天 3 本年'),
}

/** First and last day of a period that ends today, or two "" if no period is given. */
export function datesOf(period: Code = '', now = new Date()) {
  if (period === '') return { beginDate: '', endDate: '' }
  // Works on a copy, because the setters below change a date in place and `now` is still needed as
  // the end date.
  const begin = new Date(now)
  // Month 0 is January, so code 3 begins on 1 January. Code 1 goes back 7 days and any other code
  // 30; `setDate` rolls over into earlier months, so 5 May minus 7 days gives 28 April.
  if (same(period, 3)) begin.setMonth(0, 1)
  else begin.setDate(now.getDate() - (same(period, 1) ? 7 : 30))
  return { beginDate: formatDate(begin, 'yyyy-MM-dd'), endDate: formatDate(now, 'yyyy-MM-dd') }
}
