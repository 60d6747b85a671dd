/*
 * Generates 24 sample picture groups, newest first and 23 days apart, rotating through the
 * logistics staff and the warehouses.
 */
import { daysAgo } from './days'
import type { Person } from './people'
import type { Warehouse } from './warehouses'

export interface WarehousePictureGroup {
  id: number
  warehouseId: number
  createDate: string
  createBy: { id: number; userName: string }
  inventorySource: number
  picDataClass: number
}

/** Groups of warehouse pictures, latest first. */
export function createWarehousePictures(people: Person[], warehouses: Warehouse[]): WarehousePictureGroup[] {
  // Both this list and `warehouses` need at least one entry, because an index modulo 0 is NaN and
  // the lookup then finds nothing.
  const staff = people.filter(({ role }) => role === 'logistics')
  return Array.from({ length: 24 }, (_, index) => {
    const { id, userName } = staff[index % staff.length]!
    return {
      id: 72_001 + index,
      warehouseId: warehouses[index % warehouses.length]!.id,
      createDate: daysAgo(index * 23 + 1, 11),
      createBy: { id, userName },
      inventorySource: index % 4 === 1 ? 1 : 2,
      picDataClass: 1,
    }
  })
}
