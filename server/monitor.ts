import { byId, done, is, paged, refuse, select, since, until, type Operations } from './operation'

export const monitor: Operations = {
  addConcernompany({ data, fields: { keyWord = '' } }) {
    const ids = keyWord.split(/[,|]/)
    if (ids.every((id) => data.monitored.has(id))) return refuse('该客户已在监控中')
    for (const id of ids) data.monitored.add(id)
    return { ...done, msg: '添加监控成功' }
  },
  deleteMonitorCustomer({ data, fields: { id = '' } }) {
    for (const each of id.split(',')) data.monitored.delete(each)
    return { ...done, msg: '已取消监控' }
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
