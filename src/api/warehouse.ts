import { http, listing } from '@/common/http'
import type { Id, PagedAnswer } from '@/common/types'

export const findWarehouseForMb = (query: { customerId: Id }) =>
  http.post<PagedAnswer<{ id: Id }>>('api/crm/logistics/warehouse/findWarehouseForMb', { ...query }, listing)
