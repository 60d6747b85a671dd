import { page } from '@/host/pages'
import type { Code, Id, UnitRef } from '@/common/types'

interface UnitName {
  id: Id
  officeName?: string
  companyShortname?: string
  depName?: string
}

interface CreditListExtras {
  /** The page that leads here. */
  fromType?: string
  titleName?: string
  /** "11": the credits in force, "12": those of the month `queryDate`. */
  fromStandingBook?: string
  /** "202503" */
  queryDate?: string
  /** The level that the filter begins with: 1 divisions, 2 companies. */
  queryType?: Code
  useStatus?: Code
  staConditionFlag?: Code
  /** Shows one total of count and amount. */
  isMoneyLevel?: boolean
  /** 1: the customers of the division share a quota. */
  quotaPool?: Code
}

/**
 * What there is on a unit: the three levels share each page, which takes the unit by the id of its level. `name` is that
 * of the level in file names.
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
    /** All that there is on the unit, which its row in a list brings. */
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
