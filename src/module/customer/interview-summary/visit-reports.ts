/*
 * Describes three reports on visits, by quality, by type and by visitor, for one level of the
 * organisation. Each function takes a level and returns the filter fields, the loader, the columns
 * and the chart that a report view needs. The filter goes to the server through queryOf; in the
 * first two reports a tapped count opens the list of visits with the row's own ids and the chosen
 * month, so that both show the same visits. Columns are built from the report as shown, whose
 * rows, sums and query feed the totals and links.
 */
import { openPage } from '@/host/windows'
import {
  findPublicList,
  getInterviewersList,
  getInterviewTypeList,
  type VisitorCount,
  type VisitQuality,
  type VisitTypeCount,
} from '@/api/visit-statistics'
import { fixed, percent, percentOf } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import type { Code, Id } from '@/common/types'
import { levelFirst, shortCompanies, unitFields, withNames } from '@/records/unit/unit-fields'
import { lineBarChart, lineChart, ringChart } from '@/ui/charts/options'
import type { QueryField } from '@/ui/input/fields'
import { firstTen, type Report } from '@/ui/reports/report'
import { summaryInterviewList } from './pages'

/** Filter of the reports: a month, "2025-03", and a division or company. */
interface Query {
  /**
   * Names accompany the ids for display and are not sent by queryOf.
   */
  queryType?: Code
  officeId?: Id
  officeName?: string
  createCompanyId?: Id
  createCompanyName?: string
  /**
   * Required, unlike the units: the field below gives it a starting value.
   */
  month: string
}

/** Level of the organisation. `parents` are the filters by the levels above it. */
interface Level {
  /**
   * 2 stands for divisions, 1 for companies and 0 for departments. Being falsy, 0 also picks the
   * department branch in qualityReport.
   */
  flag: 0 | 1 | 2
  unit: string
  /**
   * Field of a quality row that holds the unit's name, used for the first column and the chart.
   */
  name: 'officeName' | 'companyName' | 'depName'
  parents: QueryField<Query>[]
}

/**
 * The keys are the labels on screen, the values the query fields they fill.
 */
const office = { 事业部: 'officeId' } as const
const company = { 一级部门: 'createCompanyId' } as const
/**
 * The order is part of the contract: currIndex of the page counts from divisions, so index 0 has
 * flag 2 and index 2 has flag 0.
 */
export const levels: Level[] = [
  { flag: 2, unit: '事业部', name: 'officeName', parents: withNames(unitFields(office)) },
  {
    flag: 1,
    unit: '一级部门',
    name: 'companyName',
    parents: withNames(unitFields(company, shortCompanies)),
  },
  {
    flag: 0,
    unit: '二级部门',
    name: 'depName',
    parents: withNames(levelFirst({ ...office, ...company }, shortCompanies)),
  },
]

const month: QueryField<Query> = {
  label: '月份',
  field: 'month',
  control: 'month',
  // A function, so the current month is worked out when it is needed and not once at import.
  start: () => getMonth(0),
}

/**
 * Units that aren't chosen go out as empty strings, and "2025-03" becomes "202503".
 */
const queryOf = ({ flag }: Level, { officeId = '', createCompanyId = '', month }: Query) => ({
  flag,
  queryDate: sixDigits(month),
  officeId,
  createCompanyId,
})

/** The chosen division or company, as the list of visits takes it. */
const parentOf = ({ officeId, officeName, createCompanyId, createCompanyName }: Query) =>
  officeId ? { officeId, officeName } : { createCompanyId, createCompanyName }

/**
 * For departments the filter offers the levels above; the other two levels are limited by month
 * alone.
 */
export const qualityReport = (level: Level): Report<VisitQuality, Query> => ({
  title: `${level.unit}完成质量`,
  // Divisions and companies can't be filtered: all of them have a row.
  choices: [...(level.flag ? [] : level.parents), month],
  load(query) {
    // This request calls the company companyId, so the field is renamed here and createCompanyId
    // is not sent.
    const { createCompanyId: companyId, ...rest } = queryOf(level, query)
    return findPublicList({ ...rest, companyId })
  },
  columns(shown) {
    // Rows without a value still count in the divisor: 9.5 and 85.5 over three rows give 31.67.
    // The fallback to 1 avoids 0 / 0 in an empty report.
    const mean = (value: 'completionRate' | 'avgScores') =>
      fixed(shown.sumOf(value) / (shown.rows.length || 1))
    return [
      { label: level.unit, value: level.name, text: true, total: '合计/平均' },
      {
        label: '走访数',
        value: 'realVisitCnts',
        sum: true,
        sort: 'descending',
        // A division or company row names its own unit. A department row adds its department to
        // the division or company chosen in the filter. The code "11" limits the list to visits
        // this report counts; without it the list could be longer than the number tapped.
        open: ({ officeId, officeName, companyId, companyName, depId, depName }) =>
          openPage(summaryInterviewList, {
            ...(level.flag
              ? { officeId, officeName, createCompanyId: companyId, createCompanyName: companyName }
              : { ...parentOf(shown.query), createDepId: depId, createDepName: depName }),
            queryDate: shown.query.month,
            fromQuality: '11',
          }),
      },
      { label: '客户数', value: 'realVisitCustomers', sum: true, sort: 'descending' },
      {
        label: '完成率',
        value: 'completionRateDesc',
        rank: 'completionRate',
        sort: 'descending',
        total: () => percent(mean('completionRate')),
      },
      {
        label: '完成质量',
        value: 'avgScores',
        sort: 'descending',
        // An empty report shows a bare 0 here, while the rate beside it keeps its percent format.
        total: ({ length }) => (length ? mean('avgScores') : '0'),
      },
    ]
  },
  sortedBy: 'realVisitCnts',
  // Missing counts and scores are drawn as 0, so both series keep one value for each name on the
  // axis.
  chart(rows) {
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: { name: '走访次数', values: first.map(({ realVisitCnts }) => realVisitCnts ?? 0) },
      bars: { name: '完成质量', values: first.map(({ avgScores }) => Number(avgScores ?? 0)) },
    })
  },
})

/**
 * Here the levels above can be chosen for companies and departments alike, because a row stands
 * for a visit type and not for a unit.
 */
export const typeReport = (level: Level): Report<VisitTypeCount, Query> => ({
  title: `${level.unit}走访类型`,
  choices: [...level.parents, month],
  load: (query) => getInterviewTypeList(queryOf(level, query)),
  columns: (shown) => [
    { label: '走访类型', value: 'interviewTypeDesc', text: true, total: '合计' },
    {
      label: '走访数',
      value: 'interviewNum',
      sum: true,
      sort: 'descending',
      // The unit comes from the filter and the type from the row. No fromQuality is passed, as
      // this report isn't limited to visits that count for quality.
      open: ({ interviewType, depId, depName }) =>
        openPage(summaryInterviewList, {
          ...parentOf(shown.query),
          createDepId: depId,
          createDepName: depName,
          interviewType,
          queryDate: shown.query.month,
        }),
    },
    { label: '占比', value: ({ interviewNum = 0 }) => percentOf(interviewNum, shown.sumOf('interviewNum')) },
  ],
  // Every type gets a slice, without the cut to ten that the other two charts make, so the ring
  // matches the shares in the table.
  chart: (rows) =>
    ringChart(
      rows.map(({ interviewTypeDesc = '', interviewNum = 0 }) => ({
        name: interviewTypeDesc,
        value: interviewNum,
      })),
    ),
  chartHeight: 290,
})

/**
 * The counts here open no list, so the columns need nothing from the shown report.
 */
export const visitorReport = (level: Level): Report<VisitorCount, Query> => ({
  title: `${level.unit}走访人`,
  choices: [...level.parents, month],
  load: (query) => getInterviewersList(queryOf(level, query)),
  columns: () => [
    { label: '走访人', value: 'interviewer', text: true },
    { label: '所属部门', value: 'interviewerDepName', text: true, total: '合计' },
    { label: '走访次数', value: 'interviewNum', sum: true, sort: 'descending' },
  ],
  // Takes the first ten of the rows it is handed, so their order decides who appears.
  chart(rows) {
    const { first, names } = firstTen(rows, 'interviewer')
    return lineChart(names, {
      name: '走访次数',
      values: first.map(({ interviewNum }) => interviewNum ?? 0),
    })
  },
})
