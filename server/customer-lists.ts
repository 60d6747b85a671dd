/*
 * Serves the lists and counts of customers, their related companies and the lookups in the outside
 * register. Most lists take the same path: `select` applies `customerFilters`, `customerRow`
 * shapes each customer and `paged` cuts out the page. The outside register is a separate source
 * that is tied to customers by company name. `viewInit` is the only handler that writes; it
 * records that a user has looked up a company.
 */
import type { CustomerPart } from '@/api/customer'
import type {
  CompanyBrowseRecord,
  CustomerCountRow,
  CustomerListRow,
  MonitorCandidate,
  OutsideCompany,
  SubCustomerRow,
} from '@/api/customer-lists'
import { same } from '@/common/types'
import { creditsOf, customerOf } from './customer'
import { now, timeText, type Data } from './data'
import { mainSideOf, typeText, type Customer } from './data/customers'
import type { CompanyView } from './data/outside-companies'
import { byId, has, is, paged, select, type Ask, type Filters, type Operations } from './operation'

/**
 * Takes the trade and logistics sides out, so a list row does not carry them. The id is turned
 * into text for the comments because `businessId` is text.
 */
export function customerRow(data: Data, customer: Customer): CustomerListRow {
  const { trade: _, logistics: __, ...row } = customer
  return {
    ...row,
    creditCount: creditsOf(data, customer).length,
    creatorDate: customer.createDate.slice(0, 10),
    cstmrSpliType: typeText(customer),
    organiserName: customer.company.companyShortname,
    commentList: data.comments.filter(
      ({ businessId, commentType }) => commentType === 'cstmr_flag' && businessId === String(customer.id),
    ),
  }
}

/**
 * Joins province, city and street, so one search text can match any of them. `filteredCustomers`
 * relies on this when it searches for a province.
 */
const placeOf = ({ registerProvinceName, registerCityName, registerStreet }: CustomerPart) =>
  `${registerProvinceName}${registerCityName}${registerStreet}`

/** Filters for lists of customers. */
export const customerFilters: Filters<Customer> = {
  customerName: has(({ customerName }) => customerName),
  customerType: is(({ customerType }) => customerType),
  createCompanyId: is(({ company }) => company.id),
  classifyFirst: is(({ classifyFirst }) => classifyFirst),
  classifySecond: is(({ classifySecond }) => classifySecond),
  cityName: has((customer) => placeOf(mainSideOf(customer))),
  grade: is(({ grade }) => grade),
  // Ignores the value sent and asks only whether the customer has a grade.
  hasGrade: ({ grade }) => !!grade,
  organiserName: is(({ company }) => company.companyShortname),
}
const requestedCustomers = ({ data, fields }: Ask) => select(data.customers, fields, customerFilters)

/** Codes that the overviews send for storage companies (30) and for customers who are also suppliers (40). */
const supplyTypes: Record<string, Record<string, string>> = {
  30: { customerType: '2', classifyFirst: '03' },
  40: { customerType: '3' },
}

/** Page of the newer customer lists, whose filter also has a month, a province and labels. */
function filteredCustomers(ask: Ask) {
  const { customerType = '', provinceName, comments, createDate } = ask.fields
  // The spread comes last, so the translated code overrides what the request sent: 30 becomes type
  // 2 with class 03. Other codes are not in the table and stay as they are.
  const fields = { ...ask.fields, ...supplyTypes[customerType] }
  // Only the month of the date counts, so any day in March 2026 finds customers created in
  // `2026-03`.
  const month = createDate && timeText(new Date(createDate)).slice(0, 7)
  // The province is searched only if no city is given. The rows are built before the filter by
  // labels because `customerRow` is what supplies `commentList`. A customer must carry every label
  // asked for; empty parts are skipped, so `A,,B` asks for A and B, and a request without labels
  // keeps everyone.
  const found = requestedCustomers({
    ...ask,
    fields: { ...fields, cityName: fields.cityName || provinceName! },
  })
    .filter((each) => !month || each.createDate.startsWith(month))
    .map((each) => customerRow(ask.data, each))
    .filter(({ commentList = [] }) =>
      (comments?.split(',') ?? []).every(
        (label) => !label || commentList.some((flag) => flag.comments === label),
      ),
    )
  // Cutting the page comes last, so that pages are made from matching customers only.
  return paged(found, ask.fields)
}

/**
 * Pairs of customer ids. A parent can stand in several rows, and an empty relation is found only
 * when the request names none.
 */
const relatedCustomers: [parent: number, child: number, relation: string][] = [
  [501, 505, '母公司-子公司'],
  [501, 511, '总公司-分公司'],
  [501, 508, ''],
  [503, 525, '主体公司-担保公司'],
  [520, 504, '母公司-子公司'],
  [520, 506, '总公司-项目部'],
]

/** One or two departments that give credit to a group of related customers. */
const creditors = ({ departments }: Data, parent: number) =>
  departments.slice(parent % 5, (parent % 5) + 1 + (parent % 2))

/** A company of the outside register. `type`: 1 customer, 2 looked up by a user before, 3 neither. */
function outsideCompany({ data, origin }: Ask, keyNo: string): OutsideCompany {
  // `keyNo` must belong to an entry of `outsideCompanies`, since the destructuring throws on
  // `undefined`.
  const { companyName, operName, startDate } = data.outsideCompanies.find((each) => each.keyNo === keyNo)!
  // The register shares no id with the customers, so they are matched by exact name. Being a
  // customer takes precedence over an earlier lookup in `type`.
  const customer = data.customers.find((each) => each.customerName === companyName)
  return {
    id: customer?.id,
    type: customer ? 1 : data.companyViews.some((view) => view.keyNo === keyNo) ? 2 : 3,
    crmCustomerStatus: customer ? 2 : '',
    crmQichaCompanyId: customer ? keyNo : '',
    qichaCompanyId: keyNo,
    qichaUrl: `${origin}/sample/picture/${encodeURIComponent(companyName)}?page`,
    comment: customer?.grade ? '重点客户' : '',
    company: { companyId: keyNo, companyName, operName, startDate, keyNo },
  }
}
/**
 * A stored view holds only the key, the user and the time. Everything else is worked out when it
 * is read, so an old view shows type 1 once the company has become a customer.
 */
const viewRecord = (ask: Ask, { keyNo, userName, createDate }: CompanyView): CompanyBrowseRecord => ({
  ...outsideCompany(ask, keyNo),
  createBy: { userName },
  origin: 'APP',
  createDate,
})

/** Counts customers by a common key, largest groups first. */
function countCustomersBy<Key extends object>(customers: Customer[], keyOf: (customer: Customer) => Key) {
  const groups = new Map<string, Key & CustomerCountRow>()
  for (const customer of customers) {
    const key = keyOf(customer)
    // A `Map` compares objects by identity, so the key is turned into text to let equal keys meet.
    // `keyOf` must therefore name its properties in the same order each time.
    const name = JSON.stringify(key)
    const row = groups.get(name) ?? { ...key, customerCount: 0, tradeCusCount: 0, logisticsCusCount: 0 }
    const { trade, logistics } = customer
    row.customerCount++
    // A customer with both sides is counted in both columns, so the two can add up to more than
    // `customerCount`.
    if (trade) row.tradeCusCount!++
    if (logistics) row.logisticsCusCount!++
    groups.set(name, row)
  }
  // The sort is stable: groups of equal size stay in the order in which they first appeared.
  return [...groups.values()].sort((one, other) => other.customerCount - one.customerCount)
}

export const customerLists: Operations = {
  getCompanyList: ({ data }) => data.companies,

  getCustomerPage: (ask) =>
    paged(
      requestedCustomers(ask).map((found) => customerRow(ask.data, found)),
      ask.fields,
    ),

  getCustomerPageByComment({ data, user, fields }) {
    const comments = data.comments.filter(
      ({ commentType, createBy }) => commentType === fields.commentType && createBy.id === user.id,
    )
    // The set keeps a customer once even if the user wrote several comments about it, and `?? []`
    // drops comments whose customer does not exist.
    const customers = new Set(comments.flatMap(({ businessId }) => customerOf(data, businessId) ?? []))
    return paged(
      [...customers].map((customer) => customerRow(data, customer)),
      fields,
    )
  },

  // Keeps customers that have the requested side: logistics for `crmAttr` 2, otherwise trade.
  getCustomerPageByName: (ask) =>
    paged(
      requestedCustomers(ask).filter((found) => found[ask.fields.crmAttr === '2' ? 'logistics' : 'trade']),
      ask.fields,
    ),

  getViewCstmrJson(ask) {
    const { list, ...page } = paged(requestedCustomers(ask), ask.fields)
    return { ...page, list: list!.map(({ id, customerName }) => ({ id, text: customerName })) }
  },

  getCstmrListByProvinceForMb: ({ data }) =>
    countCustomersBy(data.customers, (found) => ({ provinceName: mainSideOf(found).registerProvinceName })),
  getCstmrListByCustomerTypeForMb: ({ data }) =>
    countCustomersBy(data.customers, ({ classifyFirst }) => ({ classifyFirst })),
  getCstmrListByCompanyForMb: ({ data }) =>
    countCustomersBy(data.customers, ({ company }) => ({
      createCompanyId: company.id,
      createCompanyName: company.companyName,
    })),
  // Sorts the counts again, newest month first. Comparing text is enough, because the year comes
  // before the month.
  getCstmrListByMonthForMb: ({ data }) =>
    countCustomersBy(data.customers, ({ createDate }) => ({ yearMonth: createDate.slice(0, 7) })).sort(
      (one, other) => other.yearMonth.localeCompare(one.yearMonth),
    ),

  getCustomerNewPage: filteredCustomers,
  // Narrows the customers in a copy of the data, so the shared list stays complete for other
  // requests.
  getLogisticsCustomerNewPage: (ask) =>
    filteredCustomers({
      ...ask,
      data: { ...ask.data, customers: ask.data.customers.filter(({ logistics }) => logistics) },
    }),
  findCstmrSearchList4Mb: filteredCustomers,
  findCommentsSearchList4Mb({ data }) {
    const labels = data.comments.filter(({ commentType }) => commentType === 'cstmr_flag')
    return [...new Set(labels.map(({ comments }) => comments))].map((comments) => ({ comments }))
  },

  getPaternityPage({ data, fields }) {
    const { sapOrTaxType, sapOrTaxValue = '', relation } = fields
    const found = data.customers.flatMap((customer) => {
      const children = relatedCustomers.filter(([parent]) => parent === customer.id)
      // The parent's id decides who lends: 501 gives `slice(1, 3)`, two departments, and 520 gives
      // `slice(0, 1)`, one.
      const lenders = creditors(data, customer.id)
      const { taxpayerCode = '' } = customer.trade ?? {}
      // Type 1 searches the id, type 2 the taxpayer code of the trade side, anything else the
      // name. An empty search text matches everyone.
      const searchedText = { 1: String(customer.id), 2: taxpayerCode }[sapOrTaxType!] ?? customer.customerName
      // A customer needs at least one related customer with the wanted relation, a matching text
      // and a lender that passes the filters.
      const isWanted =
        children.some(([, , each]) => !relation || each === relation) &&
        searchedText.includes(sapOrTaxValue.trim()) &&
        select(lenders, fields, { officeId: is((each) => each.officeId), createDepId: is(({ id }) => id) })
          .length
      // Names all lenders, not only those that passed the filters. `getSubCustomerList` accepts
      // this text as its `creditDepIds`.
      const creditDepIds = lenders.map(({ id }) => id).join()
      return isWanted ? [{ ...customerRow(data, customer), subCstmrNum: children.length, creditDepIds }] : []
    })
    return paged(found, fields)
  },

  // `index` counts only the children of this parent, because the filter runs first. The first
  // child gets 1500 of credit and no use, the second 3000 with 1234.567 used. Without
  // `creditDepIds` all lenders are listed.
  getSubCustomerList: ({ data, fields: { id, creditDepIds } }): SubCustomerRow[] =>
    relatedCustomers
      .filter(([parent]) => same(parent, id))
      .map(([parent, child, relation], index) => ({
        ...customerRow(data, byId(data.customers, String(child))!),
        relation,
        subList: creditors(data, parent)
          .filter((each) => !creditDepIds || creditDepIds.split(',').includes(String(each.id)))
          .map(({ depName }) => ({
            depName,
            mainCstmrCreditMoney: 12_000_000.5,
            creditMoney: 1500 * (index + 1),
            usedMoney: index ? 1234.567 : 0,
          })),
      })),

  // Type 1 searches the own customers, so the text moves to the `customerName` field that
  // `customerFilters` knows. Other types search the outside register.
  searchCustList(ask) {
    const { searchType, ['company.companyName']: customerName = '' } = ask.fields
    if (searchType === '1') return filteredCustomers({ ...ask, fields: { ...ask.fields, customerName } })
    const found = select(ask.data.outsideCompanies, ask.fields, {
      'company.companyName': has(({ companyName }) => companyName),
    })
    return paged(
      found.map(({ keyNo }) => outsideCompany(ask, keyNo)),
      ask.fields,
    )
  },

  findListByTmonitorCustomer({ data, user, fields }) {
    const found = select(data.customers, fields, { name: has(({ customerName }) => customerName) })
    // Only the user's own watch entries count. `idx` repeats the id for a watched customer and is
    // empty for the rest.
    const watched = data.monitors.filter(({ userId }) => userId === user.id)
    const candidates = found.map((customer): MonitorCandidate => {
      const { id, customerName } = customer
      const isWatched = watched.some(({ customerId }) => customerId === id)
      return { id, ids: id, name: customerName, type: typeText(customer), idx: isWatched ? id : '' }
    })
    return paged(candidates, fields)
  },

  getBrowseList: (ask) =>
    paged(
      select(ask.data.companyViews, ask.fields, {
        'createBy.userName': has(({ userName }) => userName),
      }).map((view) => viewRecord(ask, view)),
      ask.fields,
    ),

  viewInit(ask) {
    const { qichaCompanyId: keyNo = '' } = ask.fields
    const view = { keyNo, userName: ask.user.userName, createDate: now() }
    // The newest view goes to the front. It has to be stored before `viewRecord` runs, because
    // `outsideCompany` looks for it: a company that is no customer then has type 2 and not 3.
    ask.data.companyViews.unshift(view)
    return viewRecord(ask, view)
  },
}
