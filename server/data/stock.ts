import type { WarehouseDailyRow } from '@/api/warehouse'
import { daysAgo } from './days'
import type { DepartmentRow } from './organisation'
import type { Warehouse } from './warehouses'

/** Goods of one category that a department keeps in a warehouse. */
export interface Goods extends Omit<WarehouseDailyRow, 'actualWeight'> {
  warehouseId: number
  customerId: number
  depId: number
  /** Around which their weight moves, in tons. */
  usualWeight: number
}

const categories = ['热轧卷板', '螺纹钢', '中厚板', '生铁', '废钢']

export const createGoods = (warehouses: Warehouse[], departments: DepartmentRow[]): Goods[] =>
  warehouses.flatMap(({ id, customerId, warehouseName }) =>
    Array.from({ length: 2 + (id % 3) }, (_, place) => {
      const { id: depId, depName } = departments[(id * 3 + place) % departments.length]!
      return {
        warehouseId: id,
        warehouseName,
        customerId,
        depId,
        depName: depName!,
        className: categories[(id + place) % categories.length]!,
        usualWeight: 2100.5 + ((id * 7 + place * 13) % 11) * 740.125,
      }
    }),
  )

const DAY = 86_400_000

/** What lies there on a day: goods come and go. */
export const stockOn = (day: Date, goods: Goods[]) =>
  goods.map((each) => {
    const wave = Math.sin(Math.floor(day.getTime() / DAY) / 6 + each.warehouseId) / 3
    return { ...each, actualWeight: Math.round(each.usualWeight * (1 + wave) * 1000) / 1000 }
  })

export const weightOn = (day: Date, goods: Goods[]) =>
  Number(
    stockOn(day, goods)
      .reduce((sum, { actualWeight }) => sum + actualWeight, 0)
      .toFixed(3),
  )

/** A day counts from its midnight in Greenwich, as requests name it. */
export const dayAgo = (days: number) => new Date(daysAgo(days).slice(0, 10))
