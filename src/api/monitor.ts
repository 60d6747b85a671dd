import { http } from '@/common/http'
import type { Id, OperationResult } from '@/common/types'

/** Puts customers under risk monitoring, several with a bar between their ids. */
export const addConcernompany = (keyWord: Id) =>
  http.post<OperationResult>('api/crm/monitor/addConcernompany', { keyWord })

export const deleteMonitorCustomer = (id: Id) =>
  http.post<OperationResult>('api/crm/monitor/deleteMonitorCustomer', { id })
