import type { CustomerMonitor, MonitoredCompany } from '@/api/monitor'
import { unitsOf } from './comment'
import { customerOf, recordsOf } from './customer'
import { now } from './data'
import { mainSideOf, typeText, type Customer } from './data/customers'
import { byId, done, is, paged, refuse, select, since, until, type Operations } from './operation'

export const monitor: Operations = {
  addConcernompany({ data, user, fields: { keyWord = '' } }) {
    const isWatched = (customer: Customer) =>
      recordsOf(data.monitors, customer).some(({ userId }) => userId === user.id)
    const added = keyWord
      .split('|')
      .flatMap((ids) => customerOf(data, ids) ?? [])
      .filter((customer) => !isWatched(customer))
    if (!added.length) return refuse('该客户已在监控中')
    for (const { id } of added) data.monitors.unshift({ customerId: id, userId: user.id, createDate: now() })
    return { ...done, msg: '添加监控成功' }
  },
  deleteMonitorCustomer({ data, user, fields: { id } }) {
    const customer = customerOf(data, id)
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
  /** Those of all users with `isDel` 0, otherwise the user's own. */
  getMonitorInfoPage({ data, user, fields }) {
    const found = data.monitors.filter(({ userId }) => fields.isDel === '0' || userId === user.id)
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

  findlistAll({ data, fields, user }) {
    const events = select(data.riskEvents, fields, {
      corpKeyNo: is(({ corpKeyNo }) => corpKeyNo),
      type: is(({ type }) => type),
      beginDate: since(({ changeDate }) => changeDate),
      endDate: until(({ changeDate }) => changeDate),
    })
    const page = paged(events, fields)
    return {
      ...page,
      list: page.list.map(({ readers, ...event }) => ({
        ...event,
        read: readers.has(user.id) ? '已读' : '未读',
      })),
    }
  },
  browse({ data, fields, user }) {
    byId(data.riskEvents, fields.id)?.readers.add(user.id)
    return done
  },
  findMonitorNewsPage: ({ data, fields }) =>
    paged(
      select(data.news, fields, {
        corpKeyNo: is(({ corpKeyNo }) => corpKeyNo),
        customerId: is(({ customerId }) => customerId),
        impact: is(({ impact }) => impact),
      }),
      fields,
    ),
}
