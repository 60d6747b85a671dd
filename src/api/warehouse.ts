import { http, listing, pageOf } from '@/common/http'
import type { Id } from '@/common/types'

export const findWarehouseForMb = (query: { customerId: Id }) =>
  pageOf<{ id: Id }>(http.post('api/crm/logistics/warehouse/findWarehouseForMb', { ...query }, listing))
