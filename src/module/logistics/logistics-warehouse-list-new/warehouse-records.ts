/*
 * Declares the lists of stocktakings and visits of a single warehouse. Both load with the same
 * query of warehouse and year, show how many records there are above the rows, and open the
 * details of a record by its id.
 */
import { openPage } from '@/host/windows'
import { findVisitsToWarehouse } from '@/api/logistics-interview'
import { findInventoriesOfWarehouse } from '@/api/logistics-inventory'
import { day } from '@/common/dates'
import type { Id } from '@/common/types'
import {
  logisticsInterviewDetails,
  logisticsInventoryDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { warehouseReportRows } from '@/records/logistics-record/inventories'
import { listKind } from '@/ui/list/list-kind'

/** Without a `year` the server decides how far back the records go. */
interface RecordsQuery {
  warehouseId: Id
  /**
   * Each `load` below renames this to the parameter of its own request: `investYearForMB` for
   * stocktakings, `interviewYearForMB` for visits.
   */
  year: string
}
const common = { wait: '', empty: '暂无数据！' }

export const inventories = listKind({
  ...common,
  title: '盘点报告',
  load: ({ warehouseId, year }: RecordsQuery) =>
    findInventoriesOfWarehouse({ warehouseId, investYearForMB: year }),
  head: (count) => `共创建：${count}份`,
  name: ({ inventoryName }) => inventoryName,
  rows: warehouseReportRows,
  open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
})

/**
 * The data of a visit is nested in `proLogisticsInterviewDetail`, apart from the department, which
 * stands on the row itself. That is why most functions here unpack `visit` first.
 */
export const visits = listKind({
  ...common,
  title: '物流走访',
  load: ({ warehouseId, year }: RecordsQuery) =>
    findVisitsToWarehouse({ warehouseId, interviewYearForMB: year }),
  head: (count) => `共走访：${count}次`,
  name: ({ proLogisticsInterviewDetail: visit }) => visit.interviewCode,
  rows: [
    { label: '创建时间', value: ({ proLogisticsInterviewDetail: visit }) => day(visit.createDate) },
    { label: '创建人', value: ({ proLogisticsInterviewDetail: visit }) => visit.createBy?.userName },
    { label: '二级部门', value: 'createDepName' },
  ],
  // The id has to come from the nested visit. The page takes it as `investId`, as it does for
  // stocktakings.
  open: ({ proLogisticsInterviewDetail: { id } }) => openPage(logisticsInterviewDetails, { investId: id }),
})
