import { getWarehousePageByName, type WarehouseKind } from '@/api/warehouse'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/** For fields that seek a warehouse: `{ control: 'search', find: findWarehouses({ warehouseStatus: 1 }), ... }`. */
export const findWarehouses =
  (kind: WarehouseKind = {}): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getWarehousePageByName({ warehouseName: text, ...page, ...kind })
    return { ...answer, list: toOptions(answer.list, 'warehouseName') }
  }

/** For those that narrow a list by the warehouse's name. */
export const findWarehouseNames: FindOptions = async (query) => {
  const answer = await findWarehouses()(query)
  return { ...answer, list: answer.list.map(({ text }) => ({ value: text, text })) }
}
