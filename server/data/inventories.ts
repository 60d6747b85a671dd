/*
 * Defines the review workflow of stocktaking reports and creates sample reports that stand at
 * various points of it. The type of a report selects a short or a long review, and an open
 * question replaces either with a chain of its own. Both new drafts and samples start in
 * beginInventory; the samples then overwrite its type, status and differences before moveTo
 * applies the status.
 */
import type { InventoryReport } from '@/api/logistics-inventory'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { countOf } from './logistics-findings'
import { beginRecord, type Written } from './logistics-records'
import type { Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export type Inventory = Written & Stored<InventoryReport> & { inventoryStatus: number }

/** Status of a report while a reviewer's question about it is open. */
export const QUESTION_OPEN = 7

const draft = step<Inventory>(0, '待提交', 'createBy')
const shortReview = [draft, step<Inventory>(1, '待复核', undefined, 'review-inventory')]
const longReview = [
  draft,
  step<Inventory>(2, '待物流经办复核', undefined, 'logisticsInventory-operatorReview'),
  step<Inventory>(5, '待物流经理复核', undefined, 'logisticsInventory-managerReview'),
]
/** Steps while a question is open. The review goes on when the colleagues who were asked have answered. */
const questionSteps = [draft, step<Inventory>(QUESTION_OPEN, '待回复', 'communicatorIds')]
/**
 * The keys of `waiting` must be multiples of 3, because createInventories gives type '1' to just
 * those indexes, and statuses 2 and 5 exist only in the long review.
 */
const MONTHLY = '1'
/** Statuses of the monthly reports that are still in review, by index. */
const waiting: Record<number, number> = { 0: 2, 6: QUESTION_OPEN, 12: 5 }

export const inventoryWorkflow: Workflow<Inventory> = {
  busiType: 'pro_logistics_inventory',
  busiName: '盘点报告',
  // The open question is tested before the type, since QUESTION_OPEN is in neither review chain.
  // The steps therefore change as soon as the status does.
  steps: ({ inventoryType, inventoryStatus }) =>
    inventoryStatus === QUESTION_OPEN ? questionSteps : inventoryType === MONTHLY ? longReview : shortReview,
  otherStatuses: { 3: '复核通过', 4: '已驳回', 6: '已作废' },
  passed: 3,
  rejected: 4,
  statusOf: ({ inventoryStatus }) => inventoryStatus,
  setStatus: (report, inventoryStatus, inventoryStatusDesc) =>
    Object.assign(report, { inventoryStatus, inventoryStatusDesc }),
  // A draft has status 0, which is falsy, so nobody gets a message about it.
  message: ({ inventoryStatus, inventoryName, customerId }) =>
    inventoryStatus
      ? {
          customerId,
          content: `${inventoryName}，请您${inventoryStatus === QUESTION_OPEN ? '回复' : '复核'}。`,
        }
      : undefined,
}

/** New report of a person, as a draft. */
export function beginInventory(
  writer: Person,
  made: Pick<Inventory, 'id' | 'createDate'>,
  customer: Customer,
  warehouse: Warehouse,
): Inventory {
  // The company and department of the writer also become the requiring ones. The month in the name
  // goes through Number to drop a leading zero, so '03' becomes 3.
  const record = beginRecord(writer, made, customer, warehouse)
  return {
    ...record,
    requireCompanyId: record.createCompanyId,
    requireCompanyName: record.createCompanyName,
    requireDepId: record.createDepId,
    requireDepName: record.createDepName,
    inventoryCode: codeOf('PD', made.id, made.createDate),
    inventoryName: `${warehouse.warehouseName}${Number(made.createDate.slice(5, 7))}月盘点`,
    inventoryDate: made.createDate,
    inventoryDateBegin: made.createDate,
    inventoryDateEnd: made.createDate,
    checkerNames: writer.userName,
    inventoryType: '2',
    inventoryStatus: 0,
  }
}

/** Reports on the warehouses of storage companies, latest first. */
export function createInventories(
  people: Person[],
  customers: Customer[],
  warehouses: Warehouse[],
): Inventory[] {
  const writers = people.filter(({ role, sysDep }) => role === 'logistics' && sysDep)
  return Array.from({ length: 23 }, (_, index) => {
    const id = 6001 + index
    const writer = writers[index % writers.length]!
    const warehouse = warehouses[index % warehouses.length]!
    const customer = customers.find((each) => each.id === warehouse.customerId)!
    const createDate = daysAgo(index * 9 + 2, 16)
    // Pieces and tons are read at the same position and belong together. The last pair has a
    // difference in weight but none in pieces.
    const pieces = [0, 2, -1, 0, 0][index % 5]!
    const tons = [0, 2.5, -1.36, 0, 0.2][index % 5]!
    const inventoryType = `${(index % 3) + 1}`
    // Later entries win: the type and status here replace the '2' and 0 of the draft. Status 1
    // falls on indexes 4, 8, 16 and 20, none of them monthly. Index 24 would be monthly with
    // status 1, which the long review lacks, so `waiting` would need an entry for it.
    const report: Inventory = {
      ...countOf(customer.customerName, warehouse.warehouseName, [pieces, tons]),
      ...beginInventory(writer, { id, createDate }, customer, warehouse),
      inventoryType,
      inventoryStatus: waiting[index] ?? (index % 4 ? 3 : 1),
      warehouseDiffNum: pieces,
      warehouseDiffWeight: tons,
      totalDifferenceNum: pieces,
      totalDifferenceWeight: tons,
    }
    return moveTo(inventoryWorkflow, report, report.inventoryStatus)
  })
}
