import type { InventoryRow } from '@/api/logistics-inventory'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Kept, type Way } from './ways'

export interface Inventory extends Kept<InventoryRow> {
  createDate: string
  customerId: number
  customerName: string
  inventoryStatus: number
}

const steps = [
  step<Inventory>(0, '待提交', 'createBy'),
  step<Inventory>(1, '待复核', undefined, 'review-inventory'),
]

export const inventoryWay: Way<Inventory> = {
  busiType: 'pro_logistics_inventory',
  busiName: '盘点报告',
  steps: () => steps,
  ends: { 3: '复核通过', 4: '已驳回' },
  passed: 3,
  rejected: 4,
  statusOf: ({ inventoryStatus }) => inventoryStatus,
  setStatus: (report, inventoryStatus, inventoryStatusDesc) =>
    Object.assign(report, { inventoryStatus, inventoryStatusDesc }),
  message: ({ inventoryStatus, inventoryName, customerId }) =>
    inventoryStatus ? { customerId, content: `${inventoryName}，请您复核。` } : undefined,
}

/** Reports on the warehouses of storage customers; the latest stands first. */
export function createInventories(
  people: Person[],
  customers: Customer[],
  warehouses: Warehouse[],
): Inventory[] {
  const writers = people.filter(({ role, sysDep }) => role === 'logistics' && sysDep)
  return Array.from({ length: 23 }, (_, index) => {
    const id = 6001 + index
    const { id: writer, userName } = writers[index % writers.length]!
    const { customerId, warehouseName } = warehouses[index % warehouses.length]!
    const createDate = daysAgo(index * 9 + 2, 16)
    const report: Inventory = {
      id,
      createBy: { id: writer, userName },
      createName: userName,
      createDate,
      updateDate: createDate,
      customerId,
      customerName: customers.find((each) => each.id === customerId)!.customerName,
      warehouseName,
      inventoryCode: codeOf('PD', id, createDate),
      inventoryName: `${warehouseName}${Number(createDate.slice(5, 7))}月盘点`,
      inventoryType: `${(index % 3) + 1}`,
      inventoryStatus: index % 4 ? 3 : 1,
      warehouseDiffNum: [0, 2, -1, 0, 0][index % 5]!,
      warehouseDiffWeight: [0, 2.5, -1.36, 0, 0.2][index % 5]!,
      totalDifferenceNum: [0, 2, -1, 0, 0][index % 5]!,
      totalDifferenceWeight: [0, 2.5, -1.36, 0, 0.2][index % 5]!,
    }
    return moveTo(inventoryWay, report, report.inventoryStatus)
  })
}
