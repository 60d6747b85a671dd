import { getWarehousePageByName, type WarehouseKind } from '@/api/warehouse'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/**
 * Finds warehouses by name, for search fields:
 * `{ control: 'search', find: findWarehouses({ warehouseStatus: 1 }), ... }`.
 */
export const findWarehouses =
  (kind: WarehouseKind = {}): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getWarehousePageByName({ warehouseName: text, ...page, ...kind })
    return { ...answer, list: toOptions(answer.list, 'warehouseName') }
  }

/** Like `findWarehouses`, for filters that use the warehouse's name instead of its id. */
export const findWarehouseNames: FindOptions = async (query) => {
  const answer = await findWarehouses()(query)
  return { ...answer, list: answer.list.map(({ text }) => ({ value: text, text })) }
}
