import { getInterviewPage4Company360, type VisitFilter } from '@/api/company'
import { findAllCompanys } from '@/api/user'
import type { UnitVisitCounts } from '@/api/visit-statistics'
import type { Code, Id, PageQuery } from '@/common/types'
import { hiddenField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'
import { levelFirst, unitName, unitPart, withNames } from '../unit/unit-fields'
import type { VisitCountGroup } from './VisitCounts.vue'
import { visitCards, visitFields } from './visits'

/** The unit whose people went, with its name. */
const units = withNames(
  levelFirst(
    { 事业部: 'officeId', 一级部门: 'createCompanyId', 二级部门: 'createDepId' },
    { companies: findAllCompanys },
  ),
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
export const visitedBy = (filter: Unit) => unitName(units, filter)
/** What a count leaves as it is. */
export const unitOf = (filter: Unit) => unitPart(units, filter)

/** What the visits of units are narrowed by. */
export type UnitVisitFilter = VisitFilter &
  Unit & {
    /** Who went, where the list shows the visits of one person. */
    visitorName: string
  }

/** The visits of any unit, which the user can choose. */
export const unitVisits = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [
      ...units,
      hiddenField('proCstmrInterviewDetail.interviewUserIds', 'visitorName'),
      ...visitFields,
    ],
  },
  load: (query: UnitVisitFilter & PageQuery) => getInterviewPage4Company360(query),
  head: undefined,
})

/** The counts by which `<UnitVisits>` narrows its list. `counted` is the filter that finds all visits in them. */
export const countGroups = (
  { itviewTypeList = [], itviewDepList = [], itviewList = [] }: UnitVisitCounts,
  counted: Partial<UnitVisitFilter>,
): VisitCountGroup<Partial<UnitVisitFilter>>[] => [
  {
    label: '走访类型',
    rows: itviewTypeList.map(({ interviewType, interviewTypeDesc: name, interviewNum: num }) => ({
      name,
      num,
      by: { ...counted, interviewType },
    })),
  },
  {
    label: '走访部门',
    rows: itviewDepList.map(({ createDepId, createDepName: name, interviewNum: num }) => ({
      name,
      num,
      by: { ...counted, createDepId, createDepName: name },
    })),
  },
  {
    label: '走访人员',
    rows: itviewList.map(({ interviewerId, interviewer: name, interviewNum: num }) => ({
      name,
      num,
      by: { ...counted, 'proCstmrInterviewDetail.interviewUserIds': interviewerId, visitorName: name },
    })),
  },
]
