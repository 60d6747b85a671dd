import { page } from '@/host/pages'
import type { Code, Id, UnitRef } from '@/common/types'

interface UnitName {
  id: Id
  officeName?: string
  companyShortname?: string
  depName?: string
}

interface CreditListExtras {
  /** Page that opened this one, for example "credit-statistics-report". */
  fromType?: string
  titleName?: string
  /** "11": credits in force, "12": credits of the month `queryDate`. */
  fromStandingBook?: string
  /** "202503" */
  queryDate?: string
  /** Level that the filter starts with: 1 divisions, 2 companies. */
  queryType?: Code
  useStatus?: Code
  staConditionFlag?: Code
  /** Shows one total above the list, with number and amount of the credits. */
  isMoneyLevel?: boolean
  /** 1: the customers of the division share a quota (额度池). */
  quotaPool?: Code
}

/**
 * Pages about a unit. Divisions, companies and departments share the same files; a page gets the unit by the id of its
 * level: `officeId`, `companyId` or `depId`. `name` is the level in file names, for example "dep".
 */
const unitPages = (folder: string, name: string, level = name) => {
  const list = <Extras extends object = object>(
    setting: string,
    file: string,
    { id = file, key = [] as (keyof Extras & string)[] } = {},
  ) =>
    page<UnitRef & Extras, { refreshList: object }>(`${folder}/${file}`, {
      id,
      key: ['officeId', 'companyId', 'depId', ...key],
      file: 'company/company-detail/unit-list',
      setting,
    })
  return {
    /** Overview of the unit. `company` or `office` is the unit's row in the list that the user tapped. */
    view: page<{ company?: UnitName; office?: UnitName }>(`${folder}/${name}-detail`, {
      id: name === 'dep' ? 'department-detail' : `${name}-detail`,
      key: ({ company, office }) => (office ?? company)?.id,
      file: 'company/company-detail/unit-detail',
      setting: level,
    }),
    customers: list<{ queryDate?: string }>('customers', `${name}-customer-list`, { key: ['queryDate'] }),
    credits: page<UnitRef & CreditListExtras, { refreshList: object }>(`${folder}/credit-list`, {
      id: `${name}-credit-list`,
      key: [
        'officeId',
        'companyId',
        'depId',
        'fromType',
        'fromStandingBook',
        'staConditionFlag',
        'queryDate',
        'useStatus',
      ],
      file: 'company/company-detail/unit-credits',
      setting: level,
    }),
    people: page<UnitRef & { curIndex?: number }>(`${folder}/dep-list`, {
      id: name === 'dep' ? 'dep-list' : `${name}-dep-list`,
      key: ['officeId', 'companyId', 'depId'],
      file: 'company/company-detail/unit-people',
    }),
    logisticsCredits: list('logisticsCredits', `${name}-logistics-credit-list`),
    visits: list<{ interviewStartTime?: string; interviewEndTime?: string }>('visits', 'interview-list', {
      key: ['interviewStartTime', 'interviewEndTime'],
    }),
    investigations: list('investigations', 'invest-list'),
    logisticsVisits: list('logisticsVisits', 'logistics-interview-list'),
    inventories: list('inventories', 'logistics-inventory-list'),
    storageInvestigations: list('storageInvestigations', 'logistics-invest-list'),
  }
}
export const companyPages = unitPages('company/company-detail', 'company')
export const departmentPages = unitPages('department/company-detail', 'dep', 'department')
export const officePages = unitPages('office/office-detail', 'office')
