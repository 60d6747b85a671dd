import { http, listing, listOf, pageOf, recordOf } from '@/common/http'
import type { Code, Id, UnitRef } from '@/common/types'
import type { UnitCreditFilter } from './credit-lists'
import type { CustomerListRow } from './customer-lists'
import type { UserRecord } from './user'

/* Data about a whole unit of the organisation. Each level has its own paths, but the answers are alike. */

const stamped = { stamp: true, token: true }

/** Path for the level of the unit. */
export const at = ({ officeId, depId }: UnitRef, office: string, company: string, department: string) =>
  `api/crm/company/${officeId ? office : depId ? department : company}`
export const idOf = ({ officeId, companyId, depId }: UnitRef) => officeId ?? depId ?? companyId

/* Customers of a unit */

export interface UnitCustomerFilter {
  customerName: string
  /** 1 customer, 2 supplier, 3 both. */
  customerType: Code
  classifyFirst: Code
  classifySecond: Code
  provinceName: string
  cityName: string
  crmAttr: Code
  /** Only customers that were added in this month: "2025-03". */
  queryDate: string
}

export function getCustomersOfUnit({ queryDate, ...query }: UnitCustomerFilter, unit: UnitRef) {
  const path = at(unit, 'findCstmrPage4Office360', 'getCstmrPage4Company360', 'findCstmrPage4Dep360')
  const ofMonth = queryDate && {
    queryDate: new Date(`${queryDate}-01`),
    ...(unit.depId ? {} : { customerStatus: 2 }),
  }
  const unitFields = unit.officeId
    ? { officeId: unit.officeId }
    : unit.depId
      ? { createDepId: unit.depId }
      : { createCompanyId: unit.companyId }
  return pageOf<CustomerListRow>(http.post(path, { ...query, ...unitFields, ...ofMonth }, { token: true }))
}

/** Number of customers and suppliers added in a month. */
export interface CustomerGrowth {
  /** "202503" */
  date?: string | number
  cstmrCount: number
  lgstCount: number
}

export const getCustomerGrowth = (unit: UnitRef, searchDateStr: string) =>
  listOf<CustomerGrowth>(
    http.get(
      at(
        unit,
        'getCstmrGrowthReport4Office360',
        'getCstmrGrowthReport4Company360',
        'getCstmrGrowthReport4Dep360',
      ),
      { id: idOf(unit), searchDateStr },
      stamped,
    ),
  )

/** Number of customers in a province, and their share of all `count` customers in percent. */
export interface ProvinceCount {
  province?: string
  cstmrCount: number
  ratio?: Code
  count?: number
}

export const getCustomerProvinces = (unit: UnitRef) =>
  recordOf<{ distributList?: ProvinceCount[] }>(
    http.get(
      at(unit, 'getCstmrReport4Office360', 'getCustomerReport4Company360', 'getCstmrReport4Dep360'),
      { id: idOf(unit) },
      stamped,
    ),
  ).then(({ distributList = [] }) => distributList)

/* Credits of a unit */

/** Number and total amount of a group of credits. */
export interface CreditGroup {
  depId?: Id
  depName?: string
  riskCtrlLevel?: Code
  creditPendingCount?: number
  approveMoneySum?: number | string
}

/** Credits by department and by risk-control level. */
export const getCreditReport4Company360New = (
  query: Partial<
    Pick<
      UnitCreditFilter,
      | 'officeId'
      | 'companyId'
      | 'depId'
      | 'fromStandingBook'
      | 'queryDate'
      | 'staConditionFlag'
      | 'moneyLevelFlag'
    >
  >,
) =>
  recordOf<{ depList?: CreditGroup[]; riskList?: CreditGroup[] }>(
    http.post('api/crm/company/getCreditReport4Company360New', query, { ...stamped, ...listing }),
  )

/* Departments and people of a unit. The server ignores the page and returns them all. */

const firstPage = { pageNo: 1, pageSize: 10 }

export interface UnitDepartment {
  id: Id
  depName?: string
  totalUsers?: number
  /** Name of the person who leads it. */
  twoLevelPersonName?: string
}

export const getDepartmentsOfUnit = ({ officeId, companyId = '' }: UnitRef) =>
  listOf<UnitDepartment>(
    http.post(
      'api/crm/user/getAllDepsByCompanyId',
      { ...firstPage, ...(officeId ? { officeId } : { companyId }) },
      listing,
    ),
  )

export interface UnitMember extends UserRecord {
  loginDate?: string
}

export const getUsersByCompanyId = ({ officeId, companyId = '', depId }: UnitRef) =>
  listOf<UnitMember>(
    http.post(
      'api/crm/user/getUsersByCompanyId',
      {
        ...firstPage,
        ...(officeId
          ? { 'office.id': officeId }
          : depId
            ? { 'sysDep.id': depId }
            : { 'company.id': companyId }),
      },
      listing,
    ),
  )
