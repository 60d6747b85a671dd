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

/** How a kind of record names its unit: a division or a company for good, a department as what the filter begins with. */
interface UnitQuery {
  scope: Ids
  begin?: Ids
}

interface UnitList {
  title: string
  kind: ListKind
  of(unit: UnitRef): UnitQuery
  /** The part that counts the records beside the list, with its props, and the titles of both tabs. */
  counts?(
    unit: UnitRef,
  ): { part: Component; props?: object; titles: { list: string; counts: string }; first?: boolean } | false
}

const by =
  (company: string, department: string) =>
  ({ officeId, companyId = '', depId = '' }: UnitRef): UnitQuery => ({
    scope: { [company]: companyId, ...(officeId && { officeId }) },
    begin: { [department]: depId },
  })
const byCreator = by('createCompanyId', 'createDepId')
/** Where the filter knows no departments, a department stays, too. */
const always =
  (company: string, department: string) =>
  ({ officeId, companyId = '', depId }: UnitRef): UnitQuery => ({
    scope: depId ? { [department]: depId } : { [company]: companyId, ...(officeId && { officeId }) },
  })

/** The lists of a unit, by the settings of their pages. */
export const unitLists: Record<string, UnitList> = {
  customers: {
    title: '客户',
    kind: unitCustomers,
    of: always('companyId', 'depId'),
    counts: () => ({
      part: CustomerCounts,
      titles: { list: '客户列表', counts: '客户统计' },
      first: true,
    }),
  },
  logisticsCredits: {
    title: '物流授信管理',
    kind: unitLogisticsCredits,
    of: by('companyId', 'depId'),
  },
  visits: {
    title: '走访表',
    kind: visitsOfUnit,
    of: byCreator,
    counts: (unit) => ({
      part: VisitCounts,
      // Always the unit of the page, also while the list shows a single department of it.
      props: { unit: byCreator(unit).begin },
      titles: { list: '走访列表', counts: '走访统计' },
      first: true,
    }),
  },
  investigations: {
    title: '客户资信调查表管理',
    kind: investigations,
    of: byCreator,
    counts: ({ depId }) =>
      !!depId && {
        part: InvestigationCounts,
        titles: { list: '资信调查列表', counts: '资信调查统计' },
      },
  },
  logisticsVisits: { title: '物流走访管理', kind: logisticsVisits, of: byCreator },
  inventories: {
    title: '盘点报告',
    kind: inventories,
    of: always('containCompanyId', 'requireDepId'),
  },
  storageInvestigations: { title: '储运资信管理', kind: storageInvestigations, of: byCreator },
}
