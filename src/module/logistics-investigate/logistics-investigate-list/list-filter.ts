/*
 * Defines the filter that the record lists share and the panel in which it is entered. The panel
 * adds the kind of record to the filter, and that choice decides through `when` which other fields
 * appear.
 */
import type { Code, Id } from '@/common/types'
import { findCustomers, LOGISTICS } from '@/records/customer/customer-field'
import { unitFilter, warehouseFilter } from '@/records/logistics-record/filter-fields'
import { logisticsClasses } from '@/records/logistics-record/head-fields'
import type { Option, QueryField } from '@/ui/input/fields'

/** Filter that the lists of all kinds share. Each list uses the fields that it knows. */
export const emptyFilter = {
  companyId: '' as Id,
  depId: '' as Id,
  customerId: '' as Id,
  customerName: '',
  warehouseId: '' as Id,
  warehouseName: '',
  recordCode: '',
  customerType: '' as Code,
  createName: '',
  startDate: '',
  endDate: '',
}
export type Filter = typeof emptyFilter

/** Fields of the filter panel, where the user also chooses the kind of record. */
export type Entry = Filter & { investType: Code }
/**
 * `Number` lets the code 5 match as well as the text '5'. An empty kind would count as 0, because
 * `Number('')` is 0.
 */
const ofKinds =
  (...places: number[]) =>
  ({ investType }: Entry) =>
    places.includes(Number(investType))

/**
 * The numbers are places in `listKinds`. For the pictures, place 6, just the warehouse, the kind
 * and the dates remain, which are the fields their query reads. Keep both sides in step.
 */
export const filterFields = (kinds: Option[]): QueryField<Entry>[] => [
  ...unitFilter(ofKinds(0, 1, 3, 4, 5)),
  {
    label: '客户名称',
    field: 'customerId',
    text: 'customerName',
    control: 'search',
    find: findCustomers(LOGISTICS),
    when: ofKinds(0, 1, 2, 3, 4, 5),
  },
  warehouseFilter(ofKinds(1, 2, 3, 4, 5, 6)),
  {
    label: '纪要编号',
    field: 'recordCode',
    control: 'text',
    placeholder: '请输入风控纪要编号',
    when: ofKinds(5),
  },
  {
    label: '客户类型',
    field: 'customerType',
    control: 'choice',
    options: logisticsClasses,
    when: ofKinds(0, 1),
  },
  { label: '表单类型', field: 'investType', control: 'choice', start: 0, keptOnReset: true, options: kinds },
  { label: '创建人', field: 'createName', control: 'text', when: ofKinds(0, 1, 2, 3, 4, 5) },
  { label: '创建日期', field: 'startDate', until: 'endDate', control: 'days' },
]
