import { openPage } from '@/host/windows'
import {
  findPublicList,
  getInterviewersList,
  getInterviewTypeList,
  type VisitorCount,
  type VisitQuality,
  type VisitTypeCount,
} from '@/api/visit-statistics'
import { fixed, percent, share, sum } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import { parentsOfType } from '@/records/unit/parent-units'
import { lineBarChart, lineChart, ringChart } from '@/ui/charts/options'
import { optionText } from '@/ui/input/fields'
import {
  firstTen,
  parentIds,
  type ParentUnits,
  type ReportFilter,
  type UnitReportSetting,
} from '@/ui/reports/use-unit-report'
import { summaryInterviewList } from './pages'

/** A level of the organisation, with the units that its visits can be narrowed to. */
interface Level {
  flag: 0 | 1 | 2
  unit: string
  name: 'officeName' | 'companyName' | 'depName'
  parents: ParentUnits
}

export const levelsOf = (parents: ParentUnits): Level[] => [
  { flag: 2, unit: '事业部', name: 'officeName', parents: parentsOfType(parents, 1) },
  { flag: 1, unit: '一级部门', name: 'companyName', parents: parentsOfType(parents, 2) },
  { flag: 0, unit: '二级部门', name: 'depName', parents },
]

const thisMonth = () => ({ start: getMonth(0), month: true, text: String })

const queryOf = ({ flag }: Level, filter: ReportFilter) => {
  const { officeId, companyId } = parentIds(filter)
  return { flag, queryDate: sixDigits(filter.period), officeId, createCompanyId: companyId }
}

/** The unit that a report is narrowed to, as the list of visits takes it. */
function parentOf({ parents }: Level, filter: ReportFilter) {
  const { officeId, companyId } = parentIds(filter)
  const name = filter.parentId ? optionText(parents.unitsOf(filter.parentType), filter.parentId) : ''
  return officeId ? { officeId, officeName: name } : { createCompanyId: companyId, createCompanyName: name }
}

export const qualityReport = (level: Level): UnitReportSetting<VisitQuality> => ({
  title: `${level.unit}完成质量`,
  period: thisMonth(),
  // Divisions and companies have a row each.
  parents: level.flag ? undefined : level.parents,
  load(filter) {
    const { createCompanyId: companyId, ...query } = queryOf(level, filter)
    return findPublicList({ ...query, companyId })
  },
  totalOf(rows) {
    const mean = (value: 'completionRate' | 'avgScores') =>
      fixed(sum(rows.map((row) => row[value])) / (rows.length || 1))
    return {
      realVisitCnts: sum(rows.map(({ realVisitCnts }) => realVisitCnts)),
      realVisitCustomers: sum(rows.map(({ realVisitCustomers }) => realVisitCustomers)),
      completionRateDesc: percent(mean('completionRate')),
      avgScores: rows.length ? mean('avgScores') : 0,
    }
  },
  columns: ({ filter }) => [
    { label: level.unit, value: level.name, text: true, total: '合计/平均' },
    {
      label: '走访数',
      value: 'realVisitCnts',
      sort: 'descending',
      open: ({ officeId, officeName, companyId, companyName, depId, depName }) =>
        openPage(summaryInterviewList, {
          ...(level.flag
            ? { officeId, officeName, createCompanyId: companyId, createCompanyName: companyName }
            : { ...parentOf(level, filter), createDepId: depId, createDepName: depName }),
          queryDate: filter.period,
          fromQuality: '11',
        }),
    },
    { label: '客户数', value: 'realVisitCustomers', sort: 'descending' },
    { label: '完成率', value: 'completionRateDesc', rank: 'completionRate', sort: 'descending' },
    { label: '完成质量', value: 'avgScores', sort: 'descending' },
  ],
  leading: 'realVisitCnts',
  chart(rows) {
    const { first, names } = firstTen(rows, level.name)
    return lineBarChart({
      categories: names,
      line: { name: '走访次数', values: first.map(({ realVisitCnts }) => realVisitCnts ?? 0) },
      bars: { name: '完成质量', values: first.map(({ avgScores }) => Number(avgScores ?? 0)) },
    })
  },
})

const total = (rows: readonly { interviewNum?: number }[]) => ({
  interviewNum: sum(rows.map(({ interviewNum }) => interviewNum)),
})

export const typeReport = (level: Level): UnitReportSetting<VisitTypeCount> => ({
  title: `${level.unit}走访类型`,
  period: thisMonth(),
  parents: level.parents,
  load: (filter) => getInterviewTypeList(queryOf(level, filter)),
  totalOf: total,
  columns: (around) => [
    { label: '走访类型', value: 'interviewTypeDesc', text: true, total: '合计' },
    {
      label: '走访数',
      value: 'interviewNum',
      sort: 'descending',
      open: ({ interviewType, depId, depName }) =>
        openPage(summaryInterviewList, {
          ...parentOf(level, around.filter),
          createDepId: depId,
          createDepName: depName,
          interviewType,
          queryDate: around.filter.period,
        }),
    },
    {
      label: '占比',
      value: ({ interviewNum = 0 }) => share(interviewNum, around.total.interviewNum ?? 0),
      total: '',
    },
  ],
  chart: (rows) =>
    ringChart(
      rows.map(({ interviewTypeDesc = '', interviewNum = 0 }) => ({
        name: interviewTypeDesc,
        value: interviewNum,
      })),
    ),
  chartHeight: 290,
})

export const visitorReport = (level: Level): UnitReportSetting<VisitorCount> => ({
  title: `${level.unit}走访人`,
  period: thisMonth(),
  parents: level.parents,
  load: (filter) => getInterviewersList(queryOf(level, filter)),
  totalOf: total,
  columns: () => [
    { label: '走访人', value: 'interviewer', text: true, total: '' },
    { label: '所属部门', value: 'interviewerDepName', text: true, total: '合计' },
    { label: '走访次数', value: 'interviewNum', sort: 'descending' },
  ],
  chart(rows) {
    const { first, names } = firstTen(rows, 'interviewer', 5)
    return lineChart(names, {
      name: '走访次数',
      values: first.map(({ interviewNum }) => interviewNum ?? 0),
    })
  },
})
