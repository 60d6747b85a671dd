/*
 * Answers requests about the customers and people of a division, company or department out of the
 * shared data object. Customer pages and reports use the same filter table, so a unit is matched
 * to its customers by the same rules in both. A report is built by wrapping a counting function:
 * the wrapper narrows the customers to one unit, and the function turns them into rows by month or
 * by province. A customer's department is computed from its id, and the filters by department and
 * by division both rest on that result.
 */
import type { CustomerGrowth, ProvinceCount, UnitDepartment, UnitMember } from '@/api/unit'
import { timeText, userRecord, type Data, type Person } from './data'
import { mainSideOf, type Customer } from './data/customers'
import { customerRow, customerFilters } from './customer-lists'
import { countBy, has, is, paged, select, type Ask, type Filters, type Operations } from './operation'

/* Lists of a division, company or department, and the figures counted from them. */

/** Department of a customer. Customers are spread over the departments of their company. */
export const departmentOf = ({ departments }: Data, { id, company }: Customer) => {
  const own = departments.filter(({ companyId }) => companyId === company.id)
  // The remainder picks a fixed place in the company's own list: with 3 departments, customer 7
  // gets index 1. The result holds while the order and number of departments stay the same. A
  // company without departments gives undefined, hence the optional access in the filters below.
  return own[id % own.length]
}

const unitCustomerFilters = (data: Data): Filters<Customer> => ({
  ...customerFilters,
  officeId: is((customer) => departmentOf(data, customer)?.officeId),
  createDepId: is((customer) => departmentOf(data, customer)?.id),
  provinceName: has((customer) => mainSideOf(customer).registerProvinceName),
  // Reduces the requested date to year and month, so any day in a month selects the customers
  // created in that whole month.
  queryDate: ({ createDate }, value) => createDate.startsWith(timeText(new Date(value)).slice(0, 7)),
})
const customerPage = ({ data, fields }: Ask) =>
  paged(
    select(data.customers, fields, unitCustomerFilters(data)).map((customer) => customerRow(data, customer)),
    fields,
  )

/**
 * Answers a request about the customers of one unit. The request sends its `id`; `level` says what kind of unit it is.
 */
const ofLevel =
  <Answer>(
    level: 'officeId' | 'createCompanyId' | 'createDepId',
    answer: (ask: Ask, customers: Customer[]) => Answer,
  ) =>
  (ask: Ask) =>
    answer(ask, select(ask.data.customers, { [level]: ask.fields.id! }, unitCustomerFilters(ask.data)))

/**
 * The search text is a prefix of the creation date: "2025" takes a year, "2025-03" a month, and an
 * absent one takes every customer passed in.
 */
function growth({ fields: { searchDateStr = '' } }: Ask, customers: Customer[]): CustomerGrowth[] {
  const own = customers.filter(({ createDate }) => createDate.startsWith(searchDateStr))
  const months = new Set(own.map(({ createDate }) => createDate.slice(0, 7)))
  // Months come from the customers themselves, so a month without any gets no row. Sorting as text
  // gives time order because the year stands first.
  return [...months].sort().map((month) => {
    const count = (type: number) =>
      own.filter(({ createDate, customerType }) => createDate.startsWith(month) && customerType === type)
        .length
    // Turns "2025-03" into "202503". A customer of another type adds to neither count, though its
    // month still gets a row.
    return { date: month.replace('-', ''), cstmrCount: count(1), lgstCount: count(2) }
  })
}
/**
 * The ratio is a percentage of the unit's customers, as text with two decimals: 3 of 8 gives
 * "37.50". Each row repeats the total.
 */
const provinces = (_: Ask, customers: Customer[]): { distributList: ProvinceCount[] } => ({
  distributList: countBy(customers, (customer) => ({ province: mainSideOf(customer).registerProvinceName! }))
    .sort((one, other) => other.num - one.num)
    .map(({ province, num }) => ({
      province,
      cstmrCount: num,
      ratio: ((num / customers.length) * 100).toFixed(2),
      count: customers.length,
    })),
})

const memberFilters: Filters<Person> = {
  'office.id': is(({ officeidforapp }) => officeidforapp),
  'company.id': is(({ company }) => company?.id),
  'sysDep.id': is(({ sysDep }) => sysDep?.id),
}

export const unit: Operations = {
  findCstmrPage4Office360: customerPage,
  getCstmrPage4Company360: customerPage,
  findCstmrPage4Dep360: customerPage,
  getCstmrGrowthReport4Office360: ofLevel('officeId', growth),
  getCstmrGrowthReport4Company360: ofLevel('createCompanyId', growth),
  getCstmrGrowthReport4Dep360: ofLevel('createDepId', growth),
  getCstmrReport4Office360: ofLevel('officeId', provinces),
  getCustomerReport4Company360: ofLevel('createCompanyId', provinces),
  getCstmrReport4Dep360: ofLevel('createDepId', provinces),
}

export const unitPeople: Operations = {
  getAllDepsByCompanyId: ({ data, fields }): UnitDepartment[] =>
    select(data.departments, fields, {
      officeId: is(({ officeId }) => officeId),
      companyId: is(({ companyId }) => companyId),
    }).map((department) => {
      const people = data.people.filter(({ sysDep }) => sysDep?.id === department.id)
      const leaders = people.filter(({ grade }) => grade === 3)
      return {
        ...department,
        totalUsers: people.length,
        twoLevelPersonName: leaders.map(({ userName }) => userName).join('、'),
      }
    }),
  // The login date is that of the person's first entry in signIns, so it is the latest one only
  // while that list runs from new to old. Without an entry it is undefined.
  getUsersByCompanyId: ({ data, fields }): UnitMember[] =>
    select(data.people, fields, memberFilters).map((person) => ({
      ...userRecord(person),
      loginDate: data.signIns.find(({ createBy }) => createBy.id === person.id)?.createDate,
    })),
}
