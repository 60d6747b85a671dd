import { done, refuse, type Operations } from './operation'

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
}
