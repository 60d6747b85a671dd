/*
 * Defines how visits are filtered, loaded and shown as cards. `visitCards` is the common base:
 * `visits` uses it as it stands, while the lists for units spread it and replace parts such as the
 * filter or the heading. Changes here therefore reach those lists as well, except in the parts
 * they replace.
 */
import { getInterviewPage4Company360, type VisitFilter } from '@/api/company'
import type { VisitRecord } from '@/api/visit'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { FieldRow } from '@/ui/field-rows'
import { hiddenField, withCurrent, type QueryField } from '@/ui/input/fields'
import { listKind, type CardList } from '@/ui/list/list-kind'
import { interviewStatusList, interviewTypeList } from './codes'
import { openVisit } from './open-visit'

/** Filter fields of all lists of visits. */
export const visitFields: QueryField<VisitFilter>[] = [
  { label: '客户名称', field: 'customerName', control: 'text', placeholder: '请输入客户名称关键字' },
  {
    label: '走访类型',
    field: 'interviewType',
    control: 'choice',
    // A function, because the type currently chosen in the filter is passed along;
    // `interviewTypeList` has no entry for type 10, for example.
    options: ({ interviewType }) => withCurrent(interviewTypeList, 'interview_type_detail', interviewType),
  },
  { label: '走访日期', field: 'interviewStartTime', until: 'interviewEndTime', control: 'days' },
  { label: '状态', field: 'interviewStatus', control: 'choice', options: interviewStatusList },
]

/** `dated` is the field with the day that is shown beside the visitors. */
export const visitRows = (dated: 'interviewDate' | 'createDate'): FieldRow<VisitRecord>[] => [
  { label: '表单编号', value: ({ proCstmrInterviewDetail: visit }) => visit.interviewCode },
  {
    label: '走访人 / 时间',
    // Without visitor names the text begins with the slash. `dated` picks the day, so
    // `visitRows('createDate')` shows when the visit was recorded.
    value: ({ proCstmrInterviewDetail: visit }) => `${visit.interviewUserNames ?? ''} / ${day(visit[dated])}`,
  },
  {
    label: '走访类型',
    value: ({ proCstmrInterviewDetail: visit }) =>
      app.getCrmDictDataLabel('interview_type_detail', visit.interviewType),
  },
  { label: '二级部门', value: 'createDepName' },
  {
    label: '状态',
    value: ({ proCstmrInterviewDetail: visit }) => visit.interviewStatusDesc,
    tone: 'state',
  },
]

export const visitCards: CardList<VisitRecord, VisitFilter> = {
  title: '走访表',
  filter: {
    title: '走访查询',
    fields: [
      hiddenField('createDepId'),
      hiddenField('proCstmrInterviewDetail.interviewUserIds'),
      ...visitFields,
    ],
  },
  load: getInterviewPage4Company360,
  // A count of 12 gives "共 12 次走访".
  head: (count) => `共 ${count} 次走访`,
  empty: '没有查询到相关数据',
  // Falls back to an empty string, so a record without a customer name still yields text.
  name: ({ customerName }) => customerName ?? '',
  rows: visitRows('interviewDate'),
  open: openVisit,
}

export const visits = listKind(visitCards)
