/*
 * Turns the statistics that the server sends about supervised matters and special visits into
 * figures and tables, and pairs the counts with the filter for the rows behind them.
 * `supervisionCounts` and `specialVisitCounts` are the ways in: they pass the server's rows to
 * `matters`, `visits` or `countTable`, and `filled` drops the tables that would be empty. Nothing
 * is kept between calls, but the tables by leader depend on the privileges of the current user.
 */
import type { Component } from 'vue'
import type { SpecialVisitStatistics } from '@/api/special-visit'
import type { SupervisionStatistics } from '@/api/supervision'
import { app } from '@/common/app'
import { dashedMonth, daysOfMonth } from '@/common/dates'
import { IconCheck, IconClipboardCheck, IconClipboardList } from '@/ui/icons'
import { countTable, type CountColumn, type CountTable } from '@/ui/list/count-table'

/** Statistics of a list. A tap on a count filters the list by its `by`, so that it shows exactly the rows counted. */
export interface Counts {
  /** Unit of the counts: "项". */
  unit: string
  /**
   * `num` is undefined when the server sends no sum; the figure keeps its title and its filter all
   * the same.
   */
  figures: { title: string; icon: Component; num?: number; by: object }[]
  tables: CountTable[]
}

/**
 * Either privilege is enough. Matters and visits share this test, so a user sees the tables by
 * leader in both statistics or in neither.
 */
const seesLeaders = () => {
  const user = app.getUser()
  return user.isPrivilege('cstmr:itviewSpecial:admin') || user.isPrivilege('cstmr:itviewSpecial:readOnly')
}
/**
 * Accepts `false` because the callers write `seesLeaders() && table`, which gives `false` for a
 * user without the privilege. The type guard takes `false` out of the result type, and the
 * remaining tables keep their order.
 */
const filled = (tables: (CountTable | false)[]) =>
  tables.filter((table): table is CountTable => !!table && table.rows.length > 0)

/**
 * The part of a row that `matters` reads; leaders, persons in charge and customers add their own
 * id and name, which only the callbacks of the caller use.
 */
interface Subject {
  itviewSuperviseNums?: number
  itviewSupervisingNums?: number
}
/** Table that counts matters by subject: by leader, person in charge or customer. */
const matters = <Row extends Subject>(
  title: string,
  subject: Pick<CountColumn<Row>, 'label' | 'value'>,
  rows: Row[] = [],
  by: (row: Row) => object,
) =>
  countTable<Row>({
    title,
    columns: [
      { ...subject, text: true },
      {
        label: '总督办数',
        value: ({ itviewSuperviseNums = 0 }) => itviewSuperviseNums,
        sort: 'ascending',
        by,
      },
      {
        label: '督办中',
        value: ({ itviewSupervisingNums = 0 }) => itviewSupervisingNums,
        sort: 'ascending',
        // Adds the status to the subject's own filter, after the spread so that it wins. If a
        // customer has 8 matters and 3 are in progress, a tap on 8 filters by customer alone, and
        // a tap on 3 by customer and status 10.
        by: (row) => ({ ...by(row), superviseStatus: 10 }),
      },
    ],
    rows,
  })

type Month = NonNullable<SupervisionStatistics['superviseTimesStatistics']>[number]
/**
 * Filter for the matters created (`timeStatisticsType` "1") or finished ("2") in a month. The dates in the filter panel
 * are dates of creation, so only the first kind sets them.
 */
const inMonth =
  (timeStatisticsType: string, words: string) =>
  ({ superviseDateStr }: Month) => {
    const month = dashedMonth(superviseDateStr)
    const [startDate, endDate] = daysOfMonth(month)
    // For "2025-02", kind "1" with 新增 gives `counted` "2025-02 新增" and also sets `startDate` and
    // `endDate`. Kind "2" with 办结 gives "2025-02 办结" without the two dates, since spreading
    // `false` adds nothing.
    return {
      timeStatisticsType,
      superviseDate: month,
      counted: `${month} ${words}`,
      ...(timeStatisticsType === '1' && { startDate, endDate }),
    }
  }

/**
 * Leaders and persons in charge both put their name into `superviser`; only the id field,
 * `superviseLeaderId` or `superviseChargerId`, tells the two filters apart.
 */
export const supervisionCounts = (found: SupervisionStatistics): Counts => {
  // Without sums, every `num` below is undefined. Missing lists do no harm either: `matters` has
  // an empty default for its rows, and the table by month falls back to an empty list.
  const sums = found.superviseStatisticsMap ?? {}
  return {
    unit: '项',
    figures: [
      { title: '督办中', icon: IconClipboardList, num: sums.supervingNum, by: { superviseStatus: 10 } },
      { title: '已办结', icon: IconCheck, num: sums.supervisedNum, by: { superviseStatus: 20 } },
      {
        title: '专项督办',
        icon: IconClipboardCheck,
        num: sums.specialSuperviseNum,
        by: { superviseType: 1 },
      },
      {
        title: '独立督办',
        icon: IconClipboardCheck,
        num: sums.indepenSuperviseNum,
        by: { superviseType: 2 },
      },
    ],
    tables: filled([
      seesLeaders() &&
        matters(
          '督办领导统计',
          { label: '对接领导', value: 'itviewLeaderName' },
          found.superviseLeadersStatistics,
          ({ itviewLeaderId: superviseLeaderId, itviewLeaderName: name }) => ({
            superviseLeaderId,
            superviser: name,
            counted: name,
          }),
        ),
      matters(
        '督办责任人统计',
        { label: '督办责任人', value: 'chargerPersonName' },
        found.superviseChargersStatistics,
        ({ chargerPersonId: superviseChargerId, chargerPersonName: name }) => ({
          superviseChargerId,
          superviser: name,
          counted: name,
        }),
      ),
      matters(
        '督办客户统计',
        { label: '客户', value: 'customerName' },
        found.superviseCstmrsStatistics,
        ({ customerId, customerName }) => ({ customerId, customerName, counted: customerName }),
      ),
      countTable<Month>({
        title: '督办时间统计',
        columns: [
          { label: '督办时间', value: 'superviseDateStr', text: true, sort: 'ascending' },
          { label: '新增', value: 'monthAddNums', sort: 'ascending', by: inMonth('1', '新增') },
          { label: '办结', value: 'monthFinishedNums', sort: 'ascending', by: inMonth('2', '办结') },
        ],
        // Latest first
        rows: [...(found.superviseTimesStatistics ?? [])].reverse(),
      }),
    ]),
  }
}

/**
 * Simpler than `matters`: there is one count for a subject, so `by` is the whole filter. `subject`
 * may also bring a `sort`, which the table by year needs.
 */
const visits = <Row extends { itviewSpecialNums?: number }>(
  title: string,
  subject: Pick<CountColumn<Row>, 'label' | 'value' | 'sort'>,
  rows: Row[] = [],
  by: (row: Row) => object,
) =>
  countTable<Row>({
    title,
    columns: [
      { ...subject, text: true },
      { label: '专访数', value: ({ itviewSpecialNums = 0 }) => itviewSpecialNums, sort: 'ascending', by },
    ],
    rows,
  })

/**
 * Visits use `interviewStatus` with the codes 10 and 20, where matters use `superviseStatus`. A
 * tap on the year "2024" filters from 2024-01-01 to 2024-12-31. The `year &&` keeps a missing year
 * from becoming a date like "undefined-01-01".
 */
export const specialVisitCounts = (found: SpecialVisitStatistics): Counts => {
  const { supervisingNum, supervisedNum } = found.specialStatisticsMap ?? {}
  return {
    unit: '次',
    figures: [
      { title: '督办中', icon: IconClipboardList, num: supervisingNum, by: { interviewStatus: 10 } },
      { title: '已办结', icon: IconCheck, num: supervisedNum, by: { interviewStatus: 20 } },
    ],
    tables: filled([
      seesLeaders() &&
        visits(
          '专访领导统计',
          { label: '领导', value: 'itviewLeaderName' },
          found.itviewLeadersStatistics,
          ({ itviewLeaderId: interviewLeaderIds, itviewLeaderName: name }) => ({
            interviewLeaderIds,
            interviewerNames: name,
            counted: name,
          }),
        ),
      visits(
        '专访客户统计',
        { label: '客户', value: 'customerName' },
        found.itviewCstmrsStatistics,
        ({ customerId, customerName }) => ({ customerId, customerName, counted: customerName }),
      ),
      visits(
        '专访时间统计',
        { label: '时间', value: 'itviewYearStr', sort: 'ascending' },
        found.itviewTimesStatistics,
        ({ itviewYearStr: year }) => ({
          interviewDateStart: year && `${year}-01-01`,
          interviewDateEnd: year && `${year}-12-31`,
        }),
      ),
    ]),
  }
}
