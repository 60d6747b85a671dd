import { getInterviewPage4Company360, type VisitFilter } from '@/api/company'
import type { UnitVisitCounts } from '@/api/visit-statistics'
import type { PageQuery } from '@/common/types'
import { listKind } from '@/ui/list/list-kind'
import { anyUnitFields, type AnyUnit } from '../unit/unit-fields'
import type { VisitCountGroup } from './VisitCounts.vue'
import { visitCards, visitFields } from './visits'

/** What the visits of units are narrowed by. */
export type UnitVisitFilter = VisitFilter &
  AnyUnit & {
    /** Who went, where the list shows the visits of one person. */
    visitorName: string
  }

/** The visits of any unit, which the user can choose. */
export const unitVisits = listKind({
  ...visitCards,
  filter: {
    title: '走访查询',
    fields: [...anyUnitFields, ...visitFields],
    start: { 'proCstmrInterviewDetail.interviewUserIds': '', visitorName: '' },
  },
  load: ({
    queryType: _type,
    officeName: _office,
    createCompanyName: _company,
    createDepName: _department,
    visitorName: _visitor,
    ...query
  }: UnitVisitFilter & PageQuery) => getInterviewPage4Company360(query),
  head: undefined,
})

/** The counts by which `<UnitVisits>` narrows its list. `counted` is the filter that finds all visits in them. */
export const countGroups = (
  { itviewTypeList = [], itviewDepList = [], itviewList = [] }: UnitVisitCounts,
  counted: UnitVisitFilter,
): VisitCountGroup<UnitVisitFilter>[] => [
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
