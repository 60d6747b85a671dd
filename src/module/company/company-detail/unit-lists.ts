import type { Component } from 'vue'
import type { Id, UnitRef } from '@/common/types'
import { unitCustomers } from '@/records/customer/unit-customers'
import { investigations } from '@/records/investigation/investigations'
import { unitLogisticsCredits } from '@/records/logistics-credit/logistics-credits'
import { inventories } from '@/records/logistics-record/inventories'
import { logisticsVisits, storageInvestigations } from '@/records/logistics-record/unit-records'
import { visitsOfUnit } from '@/records/visit/unit-visits'
import VisitCounts from '@/records/visit/VisitCounts.vue'
import type { ListKind } from '@/ui/list/list-kind'
import CustomerCounts from './CustomerCounts.vue'
import InvestigationCounts from './InvestigationCounts.vue'

type Ids = Record<string, Id | undefined>

/**
 * Query that limits a list to a unit. `scope` is always sent: a division or a company. `begin` is the initial value of the
 * filter: a department, which the user can change.
 */
interface UnitQuery {
  scope: Ids
  begin?: Ids
}

interface UnitList {
  title: string
  kind: ListKind
  queryFor(unit: UnitRef): UnitQuery
  /**
   * Component that counts the records on a second tab, with its props and the titles of both tabs. With `first` the
   * page starts with the counts.
   */
  counts?(
    unit: UnitRef,
  ): { part: Component; props?: object; titles: { list: string; counts: string }; first?: boolean } | false
}

/** For lists whose filter has a department. The arguments are the names of the fields that the server expects. */
const withFilter =
  (company: string, department: string) =>
  ({ officeId, companyId = '', depId = '' }: UnitRef): UnitQuery => ({
    scope: { [company]: companyId, ...(officeId && { officeId }) },
    begin: { [department]: depId },
  })
const byCreator = withFilter('createCompanyId', 'createDepId')
/** For lists whose filter has no department: it is part of the scope, too. */
const withoutFilter =
  (company: string, department: string) =>
  ({ officeId, companyId = '', depId }: UnitRef): UnitQuery => ({
    scope: depId ? { [department]: depId } : { [company]: companyId, ...(officeId && { officeId }) },
  })

/** Lists of a unit, by the `setting` of their pages. */
export const unitLists: Record<string, UnitList> = {
  customers: {
    title: '客户',
    kind: unitCustomers,
    queryFor: withoutFilter('companyId', 'depId'),
    counts: () => ({
      part: CustomerCounts,
      titles: { list: '客户列表', counts: '客户统计' },
      first: true,
    }),
  },
  logisticsCredits: {
    title: '物流授信管理',
    kind: unitLogisticsCredits,
    queryFor: withFilter('companyId', 'depId'),
  },
  visits: {
    title: '走访表',
    kind: visitsOfUnit,
    queryFor: byCreator,
    counts: (unit) => ({
      part: VisitCounts,
      // The unit of the page, even while the list shows only one of its departments.
      props: { unit: byCreator(unit).begin },
      titles: { list: '走访列表', counts: '走访统计' },
      first: true,
    }),
  },
  investigations: {
    title: '客户资信调查表管理',
    kind: investigations,
    queryFor: byCreator,
    counts: ({ depId }) =>
      !!depId && {
        part: InvestigationCounts,
        titles: { list: '资信调查列表', counts: '资信调查统计' },
      },
  },
  logisticsVisits: { title: '物流走访管理', kind: logisticsVisits, queryFor: byCreator },
  inventories: {
    title: '盘点报告',
    kind: inventories,
    queryFor: withoutFilter('containCompanyId', 'requireDepId'),
  },
  storageInvestigations: { title: '储运资信管理', kind: storageInvestigations, queryFor: byCreator },
}
