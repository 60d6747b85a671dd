/*
 * Reports stock by unit, day, business type, area and class. Most requests go through reported,
 * which filters the goods and works out their stock on the requested day; the overview by day uses
 * all goods instead. Rows are then grouped, and sumOf adds up the weights. In the nested reports
 * each row also repeats the totals of the groups around it, so a client can show them without
 * adding up.
 */
import type { UnitStockRow } from '@/api/stock-report'
import { dayAgo, stockOn, type Goods } from './data/stock'
import { type Ask, groupBy, is, type Operations, paged, select } from './operation'

/** Stock on the day of the report, filtered by the fields of the request. */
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
      businessType: is(({ businessType }) => businessType),
      classId: is(({ className }) => className),
      warehouseId: is(({ warehouseId }) => warehouseId),
    }),
  )

/**
 * Missing weights count as 0. Rounding to three decimals removes the noise of binary fractions:
 * 0.1 and 0.2 add up to 0.3, not 0.30000000000000004.
 */
const sumOf = (weights: (number | undefined)[]) =>
  Number(weights.reduce<number>((sum, weight = 0) => sum + weight, 0).toFixed(3))

/** Stock by unit. `level` is the field of the unit's id. Units without stock are left out. */
export function stockByUnit(goods: ReturnType<typeof stockOn>, level: 'officeId' | 'companyId' | 'depId') {
  // Ids are collected from the goods themselves, so each has at least one item and own[0] below
  // exists.
  const units = [...new Set(goods.map((each: Goods) => each[level]))]
  return units.map((id): UnitStockRow => {
    const own = goods.filter((each) => each[level] === id)
    // The other fields come from the unit's first item. At office level just officeId holds for
    // the whole row; companyId, depId and depName are those of that one item.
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

/**
 * Turns rows into an object with one entry per value of the named field, holding what partOf makes
 * of the group. Rows without a value go under the empty key.
 */
const groups = <Row, Part>(rows: Row[], name: keyof Row, partOf: (own: Row[]) => Part) =>
  Object.fromEntries(groupBy(rows, (row) => String(row[name] ?? '')).map(([key, own]) => [key, partOf(own)]))

/** Sums of a group, which each of its rows repeats. */
const totals = (prefix: string, goods: ReturnType<typeof stockOn>) => ({
  [`${prefix}AvailableWeight`]: sumOf(goods.map(({ availableWeight }) => availableWeight)),
  [`${prefix}ActualWeight`]: sumOf(goods.map(({ actualWeight }) => actualWeight)),
  [`${prefix}EnRouteWeight`]: sumOf(goods.map(({ enRouteWeight }) => enRouteWeight)),
})

/** Reports on stock. The paths of the requests begin with `crm/logistics/inventory/`. */
export const stockReport: Operations = {
  // Returns all matching rows as a single page, whatever page the request asks for.
  findWarehouseDailyReportPage(ask) {
    const list = reported(ask)
    return { pageNo: 1, totalPage: 1, count: list.length, list }
  },
  findWarehouseListTwo: (ask) => stockByUnit(reported(ask), 'depId'),

  findPageGroupByReportDate({ data, fields }) {
    // Counts distinct departments or warehouses over all goods, so the numbers are the same for
    // each day of the list.
    const several = (name: 'depId' | 'warehouseId') => new Set(data.goods.map((each) => each[name])).size
    // The 60 days before today, starting with yesterday. They are paged first, so stock is worked
    // out just for the days of the requested page.
    const days = Array.from({ length: 60 }, (_, index) => dayAgo(index + 1))
    const page = paged(days, fields)
    return {
      ...page,
      list: page.list.map((day) => {
        const goods = stockOn(day, data.goods)
        return {
          reportDate: day.toISOString().slice(0, 10),
          depQuantity: several('depId'),
          warehouseQuantity: several('warehouseId'),
          availableWeight: sumOf(goods.map(({ availableWeight }) => availableWeight)),
          actualWeight: sumOf(goods.map(({ actualWeight }) => actualWeight)),
        }
      }),
    }
  },

  findReportList(ask) {
    const { offices, companies } = ask.data
    // Flag "3" groups by office and "1" by company; any other value, or none, groups by
    // department.
    const level = ({ 3: 'officeId', 1: 'companyId' } as const)[ask.fields.flag ?? ''] ?? 'depId'
    return stockByUnit(reported(ask), level).map((row) => ({
      ...row,
      officeName: offices.find(({ id }) => id === row.officeId)?.officeName,
      companyName: companies.find(({ id }) => id === row.companyId)?.companyName,
    }))
  },
  // One entry per business type, with a row for each class in it. The row's own weights cover the
  // class, while the totalType fields cover the whole type: classes with 10 and 5 available both
  // carry totalTypeAvailableWeight 15.
  findReportForBusiType: (ask) =>
    groups(reported(ask), 'businessType', (own) =>
      groupBy(own, (row) => row.className).map(([className, goods]) => ({
        classId: className,
        className,
        availableWeight: sumOf(goods.map(({ availableWeight }) => availableWeight)),
        actualWeight: sumOf(goods.map(({ actualWeight }) => actualWeight)),
        ...totals('totalType', own),
      })),
    ),
  // Groups by area and then by warehouse. The key joins name and id, so two warehouses of the same
  // name stay apart. On each row the total fields cover the warehouse and the totalType fields the
  // area.
  findReportForArea: (ask) =>
    groups(reported(ask), 'bigArea', (area) =>
      groups(
        area.map((each) => ({ ...each, key: `${each.warehouseName}:${each.warehouseId}` })),
        'key',
        (own) => own.map((each) => ({ ...each, ...totals('total', own), ...totals('totalType', area) })),
      ),
    ),
  // Same shape as the report by area, with the class outside and the department inside: total
  // covers the department's goods of that class, totalType the whole class.
  findReportForClassName: (ask) =>
    groups(reported(ask), 'className', (category) =>
      groups(category, 'depName', (own) =>
        own.map((each) => ({ ...each, ...totals('total', own), ...totals('totalType', category) })),
      ),
    ),
}
