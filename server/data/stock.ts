import type { WarehouseDailyRow } from '@/api/warehouse'
import { daysAgo } from './days'
import type { DepartmentRow } from './organisation'
import type { Warehouse } from './warehouses'

/** Goods of one category that a department stores in a warehouse. */
export interface Goods extends Omit<WarehouseDailyRow, 'actualWeight'> {
  warehouseId: number
  customerId: number
  officeId: number
  companyId: number
  depId: number
  tradeType: string
  businessType: string
  /** Region and type of the warehouse. */
  bigArea: string
  warehouseType: string
  remarks?: string
  /** Average weight in tons. The actual weight varies from day to day. */
  usualWeight: number
}

const categories = ['热轧卷板', '螺纹钢', '中厚板', '生铁', '废钢']
const tradeTypes = ['内贸', '内贸', '进口', '港口现货', '出口']
const businessTypes = ['自营', '代理采购', '配供']
const warehouseTypes = ['仓库', '港口', '仓库', '港口（货代控货）']

export const createGoods = (warehouses: Warehouse[], departments: DepartmentRow[]): Goods[] =>
  warehouses.flatMap(({ id, customerId, warehouseName, bigArea }) =>
    Array.from({ length: 2 + (id % 3) }, (_, index) => {
      const number = id + index
      const { id: depId, companyId, officeId, depName } = departments[(id * 3 + index) % departments.length]!
      return {
        warehouseId: id,
        warehouseName,
        customerId,
        officeId,
        companyId,
        depId,
        depName: depName!,
        className: categories[number % categories.length]!,
        tradeType: tradeTypes[number % tradeTypes.length]!,
        businessType: businessTypes[number % businessTypes.length]!,
        bigArea,
        warehouseType: warehouseTypes[id % warehouseTypes.length]!,
        remarks: number % 7 ? undefined : '部分货物待质检，暂不可提。',
        usualWeight: 2100.5 + ((id * 7 + index * 13) % 11) * 740.125,
      }
    }),
  )

const DAY = 86_400_000

const round = (weight: number) => Math.round(weight * 1000) / 1000

/** Stock on a day. The weights vary as if goods came and went. */
export const stockOn = (day: Date, goods: Goods[]) =>
  goods.map((each) => {
    const wave = Math.sin(Math.floor(day.getTime() / DAY) / 6 + each.warehouseId) / 3
    const actualWeight = round(each.usualWeight * (1 + wave))
    const days = day.getUTCDate()
    return {
      ...each,
      actualWeight,
      availableWeight: round(actualWeight * 0.86),
      enRouteWeight: each.tradeType === '内贸' ? 0 : round(each.usualWeight / 8),
      enterMonthlyCumulative: round((each.usualWeight * days) / 20),
      ladingMonthlyCumulative: round((each.usualWeight * days) / 22),
    }
  })

export const weightOn = (day: Date, goods: Goods[]) =>
  Number(
    stockOn(day, goods)
      .reduce((sum, { actualWeight }) => sum + actualWeight, 0)
      .toFixed(3),
  )

/** Midnight in UTC of a past day: requests name days by this time. */
export const dayAgo = (days: number) => new Date(daysAgo(days).slice(0, 10))
