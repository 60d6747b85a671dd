/*
 * Builds a sample register of companies and a list of recent lookups in it. Customers enter the
 * register under the key from their main side, strangers under a generated `out-` key.
 */
import { mainSideOf, type Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

/** A company in the outside register. */
export interface Company {
  keyNo: string
  companyName: string
  operName: string
  startDate: string
}

/**
 * The sample views use `out-1` to `out-3`, which are the first three strangers, so the order of
 * `strangers` matters.
 */
export interface CompanyView {
  keyNo: string
  userName: string
  createDate: string
}

const strangers = [
  ['江苏恒屹新材料科技有限公司', '方立群'],
  ['江苏沐川金属制品有限公司', '许安平'],
  ['浙江砺行钢结构有限公司', '洪书远'],
  ['上海泊宁供应链管理有限公司', ''],
  ['安徽岑屿再生资源有限公司', '陶景和'],
]

/** Customers that the outside register knows, and some companies that aren't customers. */
export const createOutsideCompanies = (customers: Customer[]): Company[] => [
  ...customers.flatMap((customer, index) => {
    const keyNo = mainSideOf(customer).qichaCompanyId
    // The month runs from 1 to 9, so the fixed zero before it gives two digits. Index 10 starts on
    // 2008-02-18.
    const startDate = `${1998 + (index % 20)}-0${1 + (index % 9)}-18 00:00:00`
    // A customer without a key is left out, but still uses up its index.
    return keyNo ? [{ keyNo, companyName: customer.customerName, operName: '顾明川', startDate }] : []
  }),
  ...strangers.map(([companyName, operName], index) => ({
    keyNo: `out-${index + 1}`,
    companyName: companyName!,
    operName: operName!,
    startDate: `${2009 + index}-05-12 00:00:00`,
  })),
]

/** Companies that users have looked up, latest first. */
export const createCompanyViews = (people: Person[]): CompanyView[] =>
  people.slice(0, 3).map(({ userName }, index) => ({
    keyNo: `out-${index + 1}`,
    userName,
    createDate: daysAgo(1 + index * 4),
  }))
