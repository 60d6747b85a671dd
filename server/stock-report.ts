import type { UnitStockRow } from '@/api/stock-report'
import { stockOn, type Goods } from './data/stock'
import { is, select, type Ask, type Operations } from './operation'

/** The goods that a report is narrowed to, as they lay there on its day. */
const reported = ({ data, fields }: Ask) =>
  stockOn(
    new Date(fields.reportDate ?? ''),
    select(data.goods, fields, {
      officeId: is(({ officeId }) => officeId),
      companyId: is(({ companyId }) => companyId),
      depId: is(({ depId }) => depId),
      warehouseIds: is(({ warehouseId }) => warehouseId),
      customerId: is(({ customerId }) => customerId),
      warehouseType: is(({ warehouseType }) => warehouseType),
      tradeType: is(({ tradeType }) => tradeType),
      bigArea: is(({ bigArea }) => bigArea),
    }),
  )

const sumOf = (weights: (number | undefined)[]) =>
  Number(weights.reduce<number>((sum, weight = 0) => sum + weight, 0).toFixed(3))

/** The stock of each unit that has any, by the goods' own field for its level. */
export function stockByUnit(goods: ReturnType<typeof stockOn>, level: 'officeId' | 'companyId' | 'depId') {
  const units = [...new Set(goods.map((each: Goods) => each[level]))]
  return units.map((id): UnitStockRow => {
    const own = goods.filter((each) => each[level] === id)
    const { officeId, companyId, depId, depName } = own[0]!
    return {
      officeId,
      companyId,
      depId,
      depName,
      totalAvailableWeight: sumOf(own.map(({ availableWeight }) => availableWeight)),
      totalActWeight: sumOf(own.map(({ actualWeight }) => actualWeight)),
      totalRouteWeight: sumOf(own.map(({ enRouteWeight }) => enRouteWeight)),
      totalEnterMonthlyCumulative: sumOf(own.map(({ enterMonthlyCumulative }) => enterMonthlyCumulative)),
      ladingMonthlyCumulative: sumOf(own.map(({ ladingMonthlyCumulative }) => ladingMonthlyCumulative)),
    }
  })
}

/** Reports on stock, below the path of inventories. */
export const stockReport: Operations = {
  findWarehouseDailyReportPage(ask) {
    const list = reported(ask)
    return { pageNo: 1, totalPage: 1, count: list.length, list }
  },
  findWarehouseListTwo: (ask) => stockByUnit(reported(ask), 'depId'),
}
