import type { Code, Id, OperationResult } from '@/common/types'
import { customerOf, recordsOf } from './customer'
import { now, type Data, type Person } from './data'
import type { Customer } from './data/customers'
import type { Written } from './data/logistics-records'
import type { Warehouse } from './data/warehouses'
import { moveTo, type Reviewable, type Workflow } from './data/workflows'
import { decide, sendToDos, type Verdict } from './decide'
import { bindFiles } from './file'
import {
  byId,
  done,
  has,
  is,
  paged,
  refuse,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

export const requestedRecord =
  <Row extends Reviewable>(rowsOf: (data: Data) => Row[]) =>
  ({ data, fields: { id } }: Ask) =>
    byId(rowsOf(data), id)

/** Review requests of a kind. Their paths begin with `name`: "inventoryReviewThrough". */
export function reviewOf<Row extends Reviewable>(
  name: string,
  workflow: Workflow<Row>,
  rowsOf: (data: Data) => Row[],
): Operations {
  const decideAs = (verdict: Verdict) => (ask: Ask) =>
    decide(ask, workflow, requestedRecord(rowsOf)(ask), verdict, { opinion: ask.fields.refuseRemarks })
  return {
    [`${name}ToReview`]: decideAs('pass'),
    [`${name}ReviewThrough`]: decideAs('pass'),
    [`${name}RefuseAudit`]: decideAs('reject'),
  }
}

/** Filters by day. Their names differ from kind to kind: `investStartTime`, `interviewStartTime`. */
export const ofDays = (name: string): Filters<Written> => ({
  [`${name}StartTime`]: since(({ createDate }) => createDate),
  [`${name}EndTime`]: until(({ createDate }) => createDate),
})

/** Filters for lists of all kinds. Each list sends some of them. */
export const recordFilters: Filters<Written> = {
  ...ofDays('invest'),
  ...ofDays('interview'),
  ...ofDays('dailyTrack'),
  customerId: is(({ customerId }) => customerId),
  customerName: has(({ customerName }) => customerName),
  createName: has(({ createName }) => createName),
  createByName: has(({ createName }) => createName),
  createCompanyId: is(({ createCompanyId }) => createCompanyId),
  createDepId: is(({ createDepId }) => createDepId),
  warehouseName: has(({ warehouseName }) => warehouseName),
  'warehouse.warehouseName': has(({ warehouseName }) => warehouseName),
}

/** Id of the division that a company belongs to. */
export const officeOf = ({ companies }: Data, companyId?: Id) => byId(companies, String(companyId))?.officeId

/** Records about a warehouse or, without `warehouseId`, about a customer. */
export const onWarehouseOrCustomer = <Row extends Written>(
  data: Data,
  rows: Row[],
  { warehouseId, customerId }: Ask['fields'],
) =>
  warehouseId
    ? rows.filter((row) => String(row.warehouseId) === warehouseId)
    : recordsOf(rows, customerOf(data, customerId))

/** Answers the request for the records of a customer. */
export const findByCustomerId = <Row extends Written & { requireCompanyId?: Id }>(
  rowsOf: (data: Data) => Row[],
  statusOf?: (row: Row) => number,
): Operations => ({
  findByCustomerId: ({ data, fields: { customerId, ...fields } }) =>
    paged(
      select(recordsOf(rowsOf(data), customerOf(data, customerId)), fields, {
        ...recordFilters,
        ...(statusOf && { statusList: is(statusOf) }),
      }),
      fields,
    ),
})

/** Answers the request for a page of records. Daily tracks have no workflow, and so no status. */
export const pageOf =
  <Row extends Written & Reviewable>(
    rowsOf: (data: Data) => Row[],
    workflow?: Workflow<Row>,
    filters: Filters<Row> = {},
  ) =>
  ({ data, fields }: Ask) =>
    paged(
      select(rowsOf(data), fields, {
        ...recordFilters,
        officeId: is(({ createCompanyId }) => officeOf(data, createCompanyId)),
        ...(workflow && { statusList: is(workflow.statusOf) }),
        ...filters,
      }),
      fields,
    )
export const ofClass = {
  classifySecond: is(({ classifySecond }: { classifySecond?: Code }) => classifySecond),
}

/** Company and department that the user has chosen in the form of a new record. */
export function unitOf({ data, fields }: Ask, side: 'create' | 'require') {
  const company = byId(data.companies, fields[`${side}CompanyId`])
  const department = byId(data.departments, fields[`${side}DepId`])
  return {
    [`${side}CompanyId`]: company?.id,
    [`${side}CompanyName`]: company?.companyName,
    [`${side}DepId`]: department?.id,
    [`${side}DepName`]: department?.depName,
  }
}

export type Begin<Row> = (
  writer: Person,
  made: Pick<Written, 'id' | 'createDate'>,
  customer: Customer,
  warehouse?: Warehouse,
) => Row

/** Saves a form: changes the stored record, which only its author may do, or creates a new one. */
export function saveForm<Row extends Written & Reviewable>(
  { data, fields, user }: Ask,
  rows: Row[],
  begin: Begin<Row>,
  changes: Partial<Row>,
): Row | OperationResult {
  let row = byId(rows, fields.id)
  if (row && row.createBy.id !== user.id) return refuse('只有创建人可以修改')
  if (!row) {
    const customer = customerOf(data, fields.customerId)
    if (!customer) return refuse('客户不存在')
    const made = { id: Math.max(...rows.map(({ id }) => id)) + 1, createDate: now() }
    row = begin(user, made, customer, byId(data.warehouses, fields.warehouseId))
    rows.unshift(row)
  }
  bindFiles(data, fields.attacheFileIds_1, `${row.id}#1`)
  return Object.assign(row, changes)
}
export const resultOf = (saved: Written | OperationResult) => ('success' in saved ? saved : done)

export function cancel<Row extends Written & Reviewable>(
  ask: Ask,
  workflow: Workflow<Row>,
  rows: Row[],
): OperationResult {
  const row = byId(rows, ask.fields.id)
  if (row?.createBy.id !== ask.user.id) return refuse('只有创建人可以作废')
  moveTo(workflow, row, CANCELLED)
  return done
}
const CANCELLED = 6

/** Authors may change a draft (0), a record that waits for its review (1) and a rejected one (4). */
export const isReviewed = <Row extends Reviewable>(workflow: Workflow<Row>, row: Row) =>
  ![0, 1, 4].includes(Number(workflow.statusOf(row)))
export const REVIEWED = refuse('该记录已复核，不能再修改')

/** Saves the second step of a form. With `status` 0 the record stays a draft, with 1 it is submitted. */
export function saveSecondStep<Row extends Reviewable>(
  ask: Ask,
  workflow: Workflow<Row>,
  row: Row | undefined,
  status = '0',
  change: (row: Row) => void,
): OperationResult {
  if (row?.createBy.id !== ask.user.id) return refuse('只有创建人可以修改')
  if (isReviewed(workflow, row)) return REVIEWED
  change(row)
  bindFiles(ask.data, ask.fields.attacheFileIds_1, `${row.id}#1`)
  moveTo(workflow, row, Number(status))
  sendToDos(ask.data, workflow, row)
  return done
}
