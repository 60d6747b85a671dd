/*
 * Describes the lists of supervisions: the user's own, open or finished, those about one customer,
 * and a table of all with a filter. They all load through `getSupervisionPage` and open the same
 * detail page by `openSupervision`. The user's own lists also carry the `report` button, which
 * `isOwnTurn` shows for open supervisions that name the user as a person in charge.
 */
import { openPage } from '@/host/windows'
import { getSupervisionPage, type SupervisionFilter, type SupervisionRecord } from '@/api/supervision'
import { app } from '@/common/app'
import { minute } from '@/common/dates'
import { same, type Id } from '@/common/types'
import {
  interviewSuperviseDetail,
  interviewSuperviseUpdate,
} from '@/module/itinerary/interview-supervise-detail/pages'
import type { RecordAction } from '@/ui/actions/record-action'
import type { FieldRow } from '@/ui/field-rows'
import { codeOptions, hiddenField, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { findPeople } from '../unit/find-people'

/**
 * The codes 10 and 20 are repeated in `isOwnTurn`, `ownOpen` and `ownFinished`; a change here must
 * be made there too.
 */
export const superviseStatusList = codeOptions('10 督办中 20 已完结')

/**
 * Needs nothing but the id, so cards and the 明细 cell of the table can share it.
 */
const openSupervision = ({ id }: { id: Id }) => openPage(interviewSuperviseDetail, { superviseId: id })

/**
 * `chargePersonIds` is a text of ids joined by commas. It is split so that whole ids are compared:
 * user 1 is not found in "12,30", although that text contains a 1. The user's id is turned into
 * text because the parts are texts.
 */
const isOwnTurn = ({ superviseStatus, chargePersonIds = '' }: SupervisionRecord) =>
  same(superviseStatus, 10) && chargePersonIds.split(',').includes(String(app.getUser().crmUserId))

/** Button in lists, by which people in charge report on a supervision. */
const report: RecordAction<SupervisionRecord> = {
  title: '马上更新',
  primary: true,
  when: isOwnTurn,
  record: ({ id }) => `supervision ${id}`,
  // The theme goes along as `about`, so the form receives it from the list's record.
  open: ({ id, theme }) => openPage(interviewSuperviseUpdate, { superviseId: id, about: theme }),
}

const rows: FieldRow<SupervisionRecord>[] = [
  { label: '督办领导', value: 'contactLeaderNames' },
  { label: '督办责任人', value: 'chargePersonNames' },
  {
    label: '创建时间',
    // A record without a creator keeps its time and ends after the slash.
    value: ({ createDate, createBy }) => `${minute(createDate)} / ${createBy?.userName ?? ''}`,
  },
  {
    label: '最后更新',
    // A missing count is shown as 跟进0次.
    value: ({ updateDate, trackCount }) => `${minute(updateDate)} / 跟进${trackCount ?? 0}次`,
  },
]

/** Supervisions that concern the user, in one state. */
const own = (title: string, superviseStatus: number) =>
  listKind({
    title,
    size: 5,
    wait: '加载中...',
    empty: '无记录！',
    // The state and `hidePermittedData` come after the spread, so they win over values of the same
    // name in the query. This keeps each list to its one state.
    load: (query: SupervisionFilter & { pageNo: number; pageSize: number }) =>
      getSupervisionPage({ ...query, superviseStatus, hidePermittedData: '1' }),
    name: ({ theme }) => theme ?? '',
    rows: [
      { label: '客户', value: 'customerName' },
      { label: '督办类型', value: 'superviseTypeDesc' },
      ...rows,
    ],
    open: openSupervision,
    actions: [report],
  })
export const ownOpen = own('督办中', 10)
/**
 * Has the same `report` action as `ownOpen`, but the button stays hidden on records with status
 * 20, since `isOwnTurn` requires 10.
 */
export const ownFinished = own('已办结', 20)

/** Supervisions about one customer. */
export const customerSupervisions = listKind<SupervisionRecord, SupervisionFilter>({
  title: '督办记录',
  wait: '加载中',
  load: getSupervisionPage,
  name: ({ theme }) => theme ?? '',
  // The default gives a record without a description an empty tag text instead of `undefined`.
  tags: ({ superviseStatusDesc: text = '' }) => [{ text, tone: 'state' }],
  rows: [{ label: '单号', value: 'superviseCode' }, { label: '客户', value: 'customerName' }, ...rows],
  open: openSupervision,
})

/** Filter values that the server doesn't use. */
interface Named {
  /**
   * Text that belongs to the id chosen in the 发起人 field.
   */
  creatorName?: string
  /** Name of the person or thing whose count the user has tapped, shown above the list. */
  counted?: string
}
type Filter = SupervisionFilter & Named

/** Filter value set by tapping a count. It is removed when the user changes the visible field for the same thing. */
const counted = (
  field: keyof Filter,
  label: string,
  dependsOn: QueryField<Filter>['dependsOn'],
): QueryField<Filter> => ({
  ...hiddenField(field, label, 'counted'),
  dependsOn,
})

/** All supervisions that the user may see, as a table. */
export const allSupervisions = listKind<SupervisionRecord, Filter>({
  title: '督办列表',
  size: 999,
  wait: '加载中...',
  filter: {
    title: '督办查询',
    fields: [
      counted('superviseLeaderId', '督办领导', 'superviser'),
      counted('superviseChargerId', '督办责任人', 'superviser'),
      counted('customerId', '督办客户', 'customerName'),
      counted('superviseDate', '督办时间', 'startDate'),
      counted('timeStatisticsType', '', 'startDate'),
      { label: '客户名称', field: 'customerName', control: 'text' },
      { label: '督办人', field: 'superviser', control: 'text' },
      { label: '发起人', field: 'createBy.id', control: 'search', find: findPeople(), text: 'creatorName' },
      { label: '发起时间', field: 'startDate', until: 'endDate', control: 'days' },
      {
        label: '督办类型',
        field: 'superviseType',
        control: 'choice',
        options: codeOptions('1 专项督办 2 独立督办'),
      },
      { label: '督办状态', field: 'superviseStatus', control: 'choice', options: superviseStatusList },
    ],
  },
  load: getSupervisionPage,
  // This list loads up to 999 records at once, where the user's own lists take 5 at a time.
  head: (count) => `共有督办 ${count} 条`,
  frozenColumns: 2,
  columns: [
    { label: '查看', value: () => '明细', text: true, open: openSupervision },
    { label: '督办客户', value: 'customerName', text: true },
    { label: '主题', value: 'theme', text: true },
    { label: '跟进数', value: 'trackCount', sort: 'ascending' },
    { label: '督办领导', value: 'contactLeaderNames', text: true, width: 76 },
    { label: '督办责任人', value: 'chargePersonNames', text: true, width: 76 },
    { label: '最后更新', value: ({ updateDate = '' }) => updateDate.slice(5, 10), sort: 'ascending' },
    { label: '创建时间', value: ({ createDate = '' }) => createDate.slice(5, 10), sort: 'ascending' },
    { label: '状态', value: 'superviseStatusDesc', text: true, tone: 'state' },
    { label: '类型', value: 'superviseTypeDesc', text: true },
  ],
})
