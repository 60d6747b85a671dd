/*
 * Describes how inventory-check reports look in lists: a tone helper, rows for a place where the
 * warehouse is already known, and the full list with its filter, loader and link to the details
 * page. The two sets of rows read different fields, the differences of one warehouse in the first
 * and the totals of the report in the second, but format and colour them alike.
 */
import { openPage } from '@/host/windows'
import { getLogisticsInventoryPage, type InventoryReport } from '@/api/logistics-inventory'
import { plain, tons } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { logisticsInventoryDetails } from '@/module/logistics-investigate/logistics-investigate-details/pages'
import type { FieldRow, Tone } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'

/** Red if more was counted than booked, green if less. */
export const difference = (number = 0): Tone | undefined =>
  number > 0 ? 'bad' : number < 0 ? 'good' : undefined

/** Rows of a report where its warehouse is known, say on the page of that warehouse. */
export const warehouseReportRows: FieldRow<InventoryReport>[] = [
  { label: '创建时间', value: ({ createDate, createName }) => `${day(createDate)} / ${createName ?? ''}` },
  {
    label: '差异件数',
    value: ({ warehouseDiffNum }) => `${warehouseDiffNum ?? 0}件`,
    // A difference of 3 is 'bad', -2 is 'good', and 0 or a missing number has no tone.
    tone: ({ warehouseDiffNum }) => difference(warehouseDiffNum),
  },
  {
    label: '差异重量',
    value: ({ warehouseDiffWeight }) => tons(warehouseDiffWeight, plain),
    tone: ({ warehouseDiffWeight }) => difference(warehouseDiffWeight),
  },
  {
    label: '盘点类型',
    // The lookup runs when the row is read, not when this module loads.
    value: ({ inventoryType }) => app.getCrmDictDataLabel('inventory_type', inventoryType),
  },
]

/** Inventory-check reports of warehouses. */
export const inventories = listKind({
  title: '盘点报告',
  filter: {
    title: '盘点报告查询',
    fields: [
      { label: '仓库名称', field: 'warehouseName', control: 'text', placeholder: '请输入仓库名称关键字' },
      { label: '盘点日期', field: 'createStartTime', until: 'createEndTime', control: 'days' },
    ],
  },
  load: getLogisticsInventoryPage,
  head: (count) => `共创建：${count}个`,
  name: ({ inventoryName }) => inventoryName,
  rows: [
    { label: '仓库名称', value: 'warehouseName' },
    { label: '创建时间', value: ({ createDate, createName }) => `${day(createDate)} / ${createName ?? ''}` },
    {
      label: '差异件数',
      value: ({ totalDifferenceNum }) => `${totalDifferenceNum ?? 0}件`,
      tone: ({ totalDifferenceNum }) => difference(totalDifferenceNum),
    },
    {
      label: '差异重量',
      value: ({ totalDifferenceWeight }) => tons(totalDifferenceWeight, plain),
      tone: ({ totalDifferenceWeight }) => difference(totalDifferenceWeight),
    },
    {
      label: '盘点类型',
      value: ({ inventoryType }) => app.getCrmDictDataLabel('inventory_type', inventoryType),
    },
    {
      label: '状态',
      value: 'inventoryStatusDesc',
      tone: 'state',
      // Hides the row when the description is missing or empty, so no bare label is left.
      when: ({ inventoryStatusDesc }) => !!inventoryStatusDesc,
    },
  ],
  // The details page takes the report's id under the name `investId`, as the pages of the other
  // kinds do.
  open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
})
