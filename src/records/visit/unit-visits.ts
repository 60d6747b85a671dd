import { getInterviewPage4Company360, type VisitFilter } from '@/api/company'
import type { UnitVisitCounts } from '@/api/visit-statistics'
import type { Code, Id, PageQuery } from '@/common/types'
import { hiddenField } from '@/ui/input/fields'
import { countsBy } from '@/ui/list/count-table'
import { listKind } from '@/ui/list/list-kind'
import { levelFirst, unitFields, unitName, unitPart, withNames } from '../unit/unit-fields'
import { visitCards, visitFields, visitRows } from './visits'

/** Filter fields for the unit whose staff has visited customers, including its name. */
const units = withNames(
  levelFirst({ 事业部: 'officeId', 一级部门: 'createCompanyId', 二级部门: 'createDepId' }),
)
interface Unit {
  /** Level from which the user chooses a unit: 1 division, 2 company. */
  queryType: Code
  officeId: Id
  officeName: string
  createCompanyId: Id
  createCompanyName: string
  createDepId: Id
  createDepName: string
}
export const visitedBy = (filter: object) => unitName(units, filter)
/** Returns all filter values about the unit. */
export const unitOf = (filter: object) => unitPart(units, filter)

/** Filter values for visits by the staff of a unit. */
export type UnitVisitFilter = VisitFilter &
  Unit & {
    /** Name of the visitor, if the list shows the visits of one person. */
    visitorName: string
  }

const visitor = hiddenField('proCstmrInterviewDetail.interviewUserIds', '走访人', 'visitorName')

/** Visits by the staff of a unit. The user can choose another unit. */
export const unitVisits = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [...units, visitor, ...visitFields],
  },
  load: (query: UnitVisitFilter & PageQuery) => getInterviewPage4Company360(query),
  head: undefined,
})

/** Visits by the staff of one unit. The user can choose among its departments. */
export const visitsOfUnit = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [...withNames(unitFields({ 二级部门: 'createDepId' })), visitor, ...visitFields],
  },
  head: undefined,
  // Show the day on which the visit was recorded, not the day of the visit.
  rows: visitRows('createDate'),
})

/** Makes the tables that count a unit's visits by type, by department and by visitor. */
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
