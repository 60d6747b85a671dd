/*
 * Keeps track of which user watches which customer, and shows the companies, risk events and news
 * that follow from it. Adding and deleting change `data.monitors`, which the other lookups read.
 * Its rows lead to customers by `customerId`, while the counts of events and news for a company
 * are matched by `corpKeyNo`.
 */
import type { CustomerMonitor, MonitoredCompany } from '@/api/monitor'
import { same } from '@/common/types'
import { unitsOf } from './comment'
import { customerOf, recordsOf } from './customer'
import { now } from './data'
import { paragraphs } from './data/company-records'
import { mainSideOf, typeText, type Customer } from './data/customers'
import type { RiskEventRow } from './data/risk-events'
import { byId, done, is, paged, refuse, select, since, until, type Ask, type Operations } from './operation'
import { eventFor, statusOf } from './risk-event'

export const monitor: Operations = {
  // Accepts several ids separated by a bar. Ids without a customer and customers that this user
  // already watches are dropped: with 4|9|77, where 9 is watched and 77 unknown, only 4 is added.
  // It refuses only if nothing remains. Another user's watch doesn't count as his own.
  addConcernompany({ data, user, fields: { keyWord = '' } }) {
    if (!keyWord) return refuse('请选择要监控的客户')
    const isOwn = (customer: Customer) =>
      recordsOf(data.monitors, customer).some(({ userId }) => userId === user.id)
    const added = keyWord
      .split('|')
      .flatMap((ids) => customerOf(data, ids) ?? [])
      .filter((customer) => !isOwn(customer))
    if (!added.length) return refuse('该客户已在监控中')
    for (const { id } of added) data.monitors.unshift({ customerId: id, userId: user.id, createDate: now() })
    return { ...done, msg: '添加监控成功' }
  },
  deleteMonitorCustomer({ data, user, fields: { id } }) {
    const customer = customerOf(data, id)
    // Removes only this user's row, so other followers keep theirs. If no customer is found, no
    // row matches and the list keeps its contents.
    data.monitors = data.monitors.filter(
      ({ customerId, userId }) => customerId !== customer?.id || userId !== user.id,
    )
    return { ...done, msg: '已取消监控' }
  },

  getMonitorCustomersList: ({ data, fields: { customerId } }): CustomerMonitor[] =>
    recordsOf(data.monitors, customerOf(data, customerId)).map(({ userId, createDate }) => {
      const person = byId(data.people, String(userId))!
      return { follower: person.userName, createDate, ...unitsOf(data, person) }
    }),
  /** Companies watched by any user with `isDel` 0, otherwise by the user himself. */
  getMonitorInfoPage({ data, user, fields }) {
    const found = data.monitors.filter(({ userId }) => fields.isDel === '0' || userId === user.id)
    // Goes through customers instead of watches, so a company with several followers appears once.
    // `createDate` comes from the first matching watch in `found`, but `customerCount` counts
    // followers among all users, even when the page shows only the user's own companies.
    const customers = data.customers.filter(({ id }) => found.some(({ customerId }) => customerId === id))
    const companies = customers.map((customer): MonitoredCompany => {
      const corpKeyNo = mainSideOf(customer).qichaCompanyId
      const isOwn = (row: { corpKeyNo?: string }) => row.corpKeyNo === corpKeyNo
      return {
        customerName: customer.customerName,
        sapType: typeText(customer),
        createDate: recordsOf(found, customer)[0]!.createDate,
        countString: data.riskEvents.filter(isOwn).length,
        countNews: data.news.filter((row) => row.impact === 'negative' && isOwn(row)).length,
        customerCount: recordsOf(data.monitors, customer).length,
        externalId: corpKeyNo,
        customerId: customer.id,
        customerType: customer.customerType,
      }
    })
    return paged(companies, fields)
  },

  findlistAll: (ask) => eventPage(ask, ({ corpKeyNo }) => corpKeyNo === ask.fields.corpKeyNo),
  findPageByexternalId: (ask) => eventPage(ask, isWatched(ask)),
  browse({ data, fields, user }) {
    // `readers` is a set here, so browsing an event again changes nothing, and an unknown id is
    // passed over.
    byId(data.riskEvents, fields.id)?.readers.add(user.id)
    return done
  },

  findMonitorNewsPage(ask) {
    const { data, fields } = ask
    const isOne = fields.customerId || fields.corpKeyNo
    const customer = customerOf(data, fields.customerId)
    // A request for one customer or company searches all news, whether or not anybody watches it;
    // without either field only news of watched customers remains.
    const news = select(isOne ? data.news : data.news.filter(isWatched(ask)), fields, {
      corpKeyNo: is(({ corpKeyNo }) => corpKeyNo),
      // Compares with the customer found above and not with the raw field, so an unknown customer
      // matches no news.
      customerId: ({ customerId }) => customerId === customer?.id,
      impact: is(({ impact }) => impact),
    })
    return paged(news, fields)
  },
  getnewsDetail({ data, fields: { newsId } }) {
    const news = data.news.find((row) => row.newsId === newsId)
    if (!news) return { status: 201, msg: '这篇新闻已被删除' }
    const { corpName, title, source } = news
    const htmlContent = paragraphs(
      `<b>${source}讯</b>　${title}。`,
      `记者就此联系${corpName}，公司表示经营正常，相关事项以公告为准。`,
    )
    return { status: 200, result: { htmlContent } }
  },
}

/** Filter for companies watched by any user with `isDel` 0, otherwise by the user himself. */
function isWatched({ data, fields, user }: Ask) {
  // Collects the ids once per request, and the returned function then only looks each row up in
  // the set.
  const watched = data.monitors.filter(({ userId }) => fields.isDel === '0' || userId === user.id)
  const ids = new Set(watched.map(({ customerId }) => customerId))
  return ({ customerId }: { customerId: number }) => ids.has(customerId)
}

function eventPage(ask: Ask, isMeant: (row: RiskEventRow) => boolean) {
  const { data, fields } = ask
  const events = select(data.riskEvents.filter(isMeant), fields, {
    mainType: is(({ mainType }) => mainType),
    type: is(({ type }) => type),
    // The status isn't read from a field of the row but obtained through `statusOf`, so this
    // filter compares by itself.
    status: (row, status) => same(statusOf(row), status),
    beginDate: since(({ changeDate }) => changeDate),
    endDate: until(({ changeDate }) => changeDate),
  })
  // Sorting must come before paging, or each page would be ordered only within itself. It leaves
  // `data.riskEvents` in its stored order because `filter` has already made a new array.
  // `eventFor` then runs only for the rows of the page.
  events.sort((one, other) => other.changeDate.localeCompare(one.changeDate))
  const page = paged(events, fields)
  return { ...page, list: page.list.map((event) => eventFor(ask, event)) }
}
