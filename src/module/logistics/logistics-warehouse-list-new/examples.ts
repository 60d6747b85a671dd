/*
 * Registers the warehouse, warning and stock report pages as examples, each with its extras and
 * the user who opens it. Warehouse pages run as 'logistics', warnings and reports as 'boss'. The
 * two daily reports get the same division, so their results can be compared directly.
 */
import { examples } from '@/host/examples'
import {
  dailyReportList,
  dailyReportTwoList,
  logisticsWarehouseDetail,
  logisticsWarehouseList,
  logisticsWarehouseListNew,
  showYearListHp,
  warehouseDetail,
  warehouseWarningList,
  warehouseWarningListOld,
} from './pages'

export default examples(
  [logisticsWarehouseList, {}, 'logistics'],
  [warehouseDetail, { warehouseId: 13_001 }, 'logistics'],
  [logisticsWarehouseDetail, { warehouseId: 13_001 }, 'logistics'],
  // The tabs with pictures and with information about the warehouse
  [logisticsWarehouseDetail, { warehouseId: 13_001, currIndex: 1 }, 'logistics'],
  [logisticsWarehouseDetail, { warehouseId: 13_001, currIndex: 3, collectId: 25_012 }, 'logistics'],
  [warehouseWarningList, {}, 'boss'],
  [logisticsWarehouseListNew, {}, 'logistics'],
  [warehouseWarningListOld, {}, 'boss'],
  [dailyReportList, { name: '建材事业部', officeId: 1 }, 'boss'],
  [dailyReportTwoList, { name: '建材事业部', officeId: 1 }, 'boss'],
  [showYearListHp, {}, 'boss'],
)
