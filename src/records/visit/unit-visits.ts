import { getInterviewPage4Company360, type VisitFilter } from '@/api/company'
import type { UnitVisitCounts } from '@/api/visit-statistics'
import type { Code, Id, PageQuery } from '@/common/types'
import { hiddenField } from '@/ui/input/fields'
import { countsBy } from '@/ui/list/count-table'
import { listKind } from '@/ui/list/list-kind'
import { levelFirst, unitFields, unitName, unitPart, withNames } from '../unit/unit-fields'
import { visitCards, visitFields, visitRows } from './visits'

/** The unit whose people went, with its name. */
const units = withNames(
  levelFirst({ 事业部: 'officeId', 一级部门: 'createCompanyId', 二级部门: 'createDepId' }),
)
interface Unit {
  /** The level that the user chooses from. */
  queryType: Code
  officeId: Id
  officeName: string
  createCompanyId: Id
  createCompanyName: string
  createDepId: Id
  createDepName: string
}
export const visitedBy = (filter: object) => unitName(units, filter)
/** What a filter says of the unit. */
export const unitOf = (filter: object) => unitPart(units, filter)

/** What the visits of units are narrowed by. */
export type UnitVisitFilter = VisitFilter &
  Unit & {
    /** Who went, where the list shows the visits of one person. */
    visitorName: string
  }

const visitor = hiddenField('proCstmrInterviewDetail.interviewUserIds', '走访人', 'visitorName')

/** The visits of any unit, which the user can choose. */
export const unitVisits = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [...units, visitor, ...visitFields],
  },
  load: (query: UnitVisitFilter & PageQuery) => getInterviewPage4Company360(query),
  head: undefined,
})

/** The visits of one unit, of whose departments the user can choose. */
export const visitsOfUnit = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [...withNames(unitFields({ 二级部门: 'createDepId' })), visitor, ...visitFields],
  },
  head: undefined,
  // Units go by the day on which a visit was written down.
  rows: visitRows('createDate'),
})

/** The visits of a unit, counted in three ways. */
export const visitCounts = (
  { itviewTypeList = [], itviewDepList = [], itviewList = [] }: UnitVisitCounts,
  isDepartment: boolean,
) => {
  const counts = (label: string, rows: { name?: string; num?: number; by: Partial<UnitVisitFilter> }[]) =>
    countsBy(label, '走访次数', rows, { summed: true })
  const departments = counts(
    '走访部门',
    itviewDepList.map(({ createDepId, createDepName, interviewNum }) => ({
      name: createDepName,
      num: interviewNum,
      by: { createDepId, createDepName },
    })),
  )
  return [
    counts(
      '走访类型',
      itviewTypeList.map(({ interviewType, interviewTypeDesc, interviewNum }) => ({
        name: interviewTypeDesc,
        num: interviewNum,
        by: { interviewType },
      })),
    ),
    ...(isDepartment ? [] : [departments]),
    counts(
      '走访人员',
      itviewList.map(({ interviewerId, interviewer, interviewNum }) => ({
        name: interviewer,
        num: interviewNum,
        by: { 'proCstmrInterviewDetail.interviewUserIds': interviewerId, visitorName: interviewer },
      })),
    ),
  ]
}
