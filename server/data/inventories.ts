import type { InventoryRow } from '@/api/logistics-inventory'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

export type Inventory = InventoryRow & {
  id: number
  createBy: number
  createDate: string
  warehouseName: string
}

/** Reports on the warehouses of storage customers; the latest stands first. */
export function createInventories(people: Person[], customers: Customer[]): Inventory[] {
  const keepers = customers.filter(({ classifySecond }) => classifySecond === '301')
  const writers = people.filter(({ role, sysDep }) => role === 'logistics' && sysDep)
  return Array.from({ length: 23 }, (_, index) => {
    const id = 6001 + index
    const { id: createBy, userName: createName } = writers[index % writers.length]!
    const { customerName } = keepers[index % keepers.length]!
    const warehouseName = `${customerName.replace('有限公司', '')}${(index % 4) + 1}号库`
    const createDate = daysAgo(index * 9 + 2, 16)
    return {
      id,
      createBy,
      createName,
      createDate,
      customerName,
      warehouseName,
      inventoryCode: `PD${createDate.slice(0, 10).replace(/-/g, '')}${String(id).slice(-3)}`,
      inventoryName: `${warehouseName}${Number(createDate.slice(5, 7))}月盘点`,
      inventoryType: `${(index % 3) + 1}`,
      inventoryStatusDesc: index % 4 ? '审核通过' : '待审核',
      totalDifferenceNum: [0, 2, -1, 0, 0][index % 5]!,
      totalDifferenceWeight: [0, 2.5, -1.36, 0, 0.2][index % 5]!,
    }
  })
}
