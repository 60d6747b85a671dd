/*
 * Answers requests about warehouses and their stock from the sample data. Most stock figures are
 * worked out per request: `stockOn` and `weightOn` give the goods and their weight on a day, and
 * `totalOf` adds them up. `daysOf` repeats this for a series of past days, which the lists by day
 * and by month and the overview of one warehouse share. Warnings compare the same weights with a
 * customer's credits.
 */
import type { WarehouseWarningRow } from '@/api/warehouse'
import { formatDate, yesterday } from '@/common/dates'
import { customerOf, recordsOf } from './customer'
import type { Data } from './data'
import type { Customer } from './data/customers'
import { daysAgo } from './data/days'
import { dayAgo, stockOn, weightOn } from './data/stock'
import { byId, countBy, has, is, paged, select, type Ask, type Operations } from './operation'
import { picturesOf } from './warehouse-picture'

/**
 * Missing weights count as 0, and numbers written as text are converted. Rounding to three
 * decimals removes the remainders of binary fractions: 0.1 and 0.2 give 0.3.
 */
const totalOf = (weights: (number | string | undefined)[]) =>
  Number(weights.reduce<number>((sum, weight) => sum + Number(weight ?? 0), 0).toFixed(3))

/** Warnings about stock of a customer that isn't covered by its credits. */
function warningsOf(data: Data, customer: Customer): WarehouseWarningRow[] {
  const credits = recordsOf(data.logisticsCredits, customer)
  const creditTon = totalOf(credits.map(({ approveWeight }) => approveWeight))
  const goods = recordsOf(data.goods, customer)
  const warehouses = recordsOf(data.warehouses, customer)
  if (!warehouses.length) return []
  // One row for each of the last 60 days, beginning with yesterday. `creditTon` is multiplied by
  // 10,000 before it is subtracted: with 0.5 and an actual weight of 6000, the excess is 1000.
  // Days with an excess of 0 or less are left out.
  return Array.from({ length: 60 }, (_, days): WarehouseWarningRow => {
    const actualWeight = weightOn(dayAgo(days + 1), goods)
    return {
      warnDate: daysAgo(days + 1, 0, 0),
      warehouseIds: warehouses.map(({ id }) => `${id},`).join(''),
      customerName: customer.customerName,
      creditMoney: totalOf(credits.map(({ approveMoney }) => approveMoney)),
      creditTon,
      actualWeight,
      excessWeight: totalOf([actualWeight, -creditTon * 10_000]),
      warehouseQuantity: warehouses.length,
    }
  }).filter(({ excessWeight }) => Number(excessWeight) > 0)
}

const warehousesOf = ({ data, fields }: Ask) =>
  recordsOf(data.warehouses, customerOf(data, fields.customerId))

/** Stock of a warehouse at the end of `count` past days, latest first. `step` is the number of days between them. */
const daysOf = ({ data, fields }: Ask, count: number, step: number) =>
  Array.from({ length: count }, (_, index) => {
    // Today is never included: a step of 30 gives 1, 31 and 61 days ago.
    const day = dayAgo(index * step + 1)
    // Ids in the data are turned into text to match the request's field. `id` is used only if
    // `warehouseId` is absent; an empty `warehouseId` still wins.
    const goods = stockOn(
      day,
      data.goods.filter(({ warehouseId }) => String(warehouseId) === (fields.warehouseId ?? fields.id)),
    )
    const total = (name: keyof (typeof goods)[number]) => totalOf(goods.map((each) => Number(each[name])))
    return {
      reportDate: day.toISOString().slice(0, 10),
      depNums: new Set(goods.map(({ depId }) => depId)).size,
      availableWeight: total('availableWeight'),
      actualWeight: total('actualWeight'),
      enterMonthlyCumulative: total('enterMonthlyCumulative'),
      ladingMonthlyCumulative: total('ladingMonthlyCumulative'),
    }
  })

/** The newest warehouse has no figures yet. */
const isNew = (index: number, all: unknown[]) => index > 0 && index === all.length - 1

export const warehouse: Operations = {
  findWarehouseForMb({ data, fields }) {
    const ofCustomer = fields.customerId
      ? recordsOf(data.warehouses, customerOf(data, fields.customerId))
      : data.warehouses
    // Each row has the warehouse's fields twice, directly and under `warehouse`. `collectId` is
    // undefined if the warehouse has no form, which `collectFlag` relies on.
    const rows = select(
      ofCustomer.map((warehouse) => ({
        ...warehouse,
        warehouse,
        collectId: data.warehouseForms.find(({ warehouseId }) => warehouseId === warehouse.id)?.id,
      })),
      fields,
      {
        warehouseName: has(({ warehouseName }) => warehouseName),
        warehouseType: is(({ warehouseType }) => warehouseType),
        fitStoreVariety: has(({ fitStoreVariety }) => fitStoreVariety),
        provinceName: is(({ provinceName }) => provinceName),
        bigArea: is(({ bigArea }) => bigArea),
        // "0" lets every row pass; another value keeps only warehouses that have a form.
        collectFlag: ({ collectId }, ticked) => ticked === '0' || !!collectId,
        systemFlag: ({ system }, ticked) => ticked === '0' || !!system,
      },
    )
    // A missing date becomes an empty text, which sorts before any date and so comes last when the
    // latest is first.
    const contractEnd = ({ contractValidityDate = '' }: (typeof rows)[number]) => contractValidityDate
    // The text "0" is truthy, so it sorts here too, latest first, and is then reversed to put the
    // earliest first.
    if (fields.orderBy) rows.sort((a, b) => contractEnd(b).localeCompare(contractEnd(a)))
    if (fields.orderBy === '0') rows.reverse()
    // Without a `pageSize` in the request, one page holds all rows. The fields come last so that
    // theirs wins.
    return paged(rows, { pageSize: String(rows.length), ...fields })
  },
  findWarehouseDistributionForMb: ({ data }) =>
    countBy(
      data.warehouses.filter(({ bigArea }) => bigArea),
      ({ bigArea }) => ({ distribution: bigArea }),
    ).map(({ distribution, num }) => ({ distribution, countNum: num })),

  // `daysOf` returns the latest day first; this list runs from the oldest to the latest.
  findDayPageByinterval: (ask) => daysOf(ask, ask.fields.sign === '0' ? 90 : 30, 1).reverse(),
  // The points are 30 days apart rather than calendar months, and only the year and month of each
  // are kept: "2025-03-14" becomes "2025-03". The latest stays first.
  findPageMobileByinterval(ask) {
    const months = daysOf(ask, ask.fields.sign === '1' ? 6 : 12, 30)
    return months.map((month) => ({ ...month, reportDate: month.reportDate.slice(0, 7) }))
  },

  findWarehouseDailyReportPage({ data, fields }) {
    const goods = recordsOf(data.goods, customerOf(data, fields.customerId))
    const day = new Date(fields.reportDate ?? '')
    const rows = stockOn(day, goods)
    const several = (name: 'warehouseId' | 'depId' | 'className') => [
      ...new Set(rows.map((row) => row[name])),
    ]
    // Everything but `page` covers all rows of the day, not just those on the requested page.
    return {
      page: paged(rows, fields),
      warehouseIds: several('warehouseId').join(),
      depids: several('depId').join(),
      classCount: several('className').length,
      totalActualWeight: weightOn(day, goods),
    }
  },

  getDailyReportMonthsByCust(ask) {
    const goods = (id: number) => ask.data.goods.filter(({ warehouseId }) => warehouseId === id)
    // Twelve days, from 1 to 331 days ago.
    const months = Array.from({ length: 12 }, (_, month) => dayAgo(month * 30 + 1))
    return Object.fromEntries(
      warehousesOf(ask).map(({ id, warehouseName }, index, all) => [
        warehouseName,
        isNew(index, all) ? null : months.map((day) => ({ availableWeight: weightOn(day, goods(id)) })),
      ]),
    )
  },

  // The key joins name and id, so warehouses with the same name stay apart. The figures come from
  // the id, not from the stock: id 12 gives 86,400.5 + 2 × 12,345.678 = 111,091.856 for
  // `enterMonthlyCumulative`.
  getDailyReportMonthsByLastYear: (ask) =>
    Object.fromEntries(
      warehousesOf(ask).map(({ id, warehouseName }, index, all) => [
        `${warehouseName},${id}`,
        isNew(index, all)
          ? null
          : {
              enterMonthlyCumulative: 86_400.5 + (id % 10) * 12_345.678,
              availableWeight: 7200 + (id % 10) * 815.25,
              contractValidityDate: `${new Date().getFullYear() + 1}-0${1 + (id % 9)}-30 00:00:00`,
            },
      ]),
    ),
}

/** Warehouses. The paths of the requests begin with `crm/sys/warehouse/`. */
export const warehouses: Operations = {
  getWarehousePageByName: ({ data, fields }) =>
    paged(
      select(data.warehouses, fields, {
        warehouseName: has(({ warehouseName }) => warehouseName),
        warehouseStatus: is(({ warehouseStatus }) => warehouseStatus),
        customerId: is(({ customerId }) => customerId),
      }),
      fields,
    ),

  get360Warehouse(ask) {
    const { data, fields } = ask
    const warehouse = byId(data.warehouses, fields.id)
    if (!warehouse) return null
    const countOf = (rows: { warehouseId?: number }[]) =>
      rows.filter(({ warehouseId }) => warehouseId === warehouse.id).length
    // `daysOf` reads the same request fields, and finds the goods by `id` if there is no
    // `warehouseId`. `picNum` counts pictures, not groups: groups of 2 and 3 give 5.
    return {
      ...warehouse,
      countInfo: {
        monthCounts: daysOf(ask, 3, 1).map(({ reportDate, depNums, availableWeight, actualWeight }) => ({
          reportDate,
          depNums,
          availableWeights: availableWeight,
          actualWeights: actualWeight,
        })),
        inventoryNum: countOf(data.inventories),
        picNum: data.warehousePictures
          .filter(({ warehouseId }) => warehouseId === warehouse.id)
          .reduce((sum, group) => sum + picturesOf(data, group).length, 0),
        interviewNum: countOf(data.logisticsVisits),
      },
    }
  },
  getDetail({ data, fields }) {
    const warehouse = byId(data.warehouses, fields.id)
    const form = data.warehouseForms.find(({ warehouseId }) => warehouseId === warehouse?.id)
    // The warehouse's fields replace those of its form, except `warehouseStatus`, which comes from
    // the form and is undefined without one.
    return warehouse && { ...form, ...warehouse, warehouse, warehouseStatus: form?.warehouseStatus }
  },

  getWarehouseDailyWarning({ data, fields }) {
    const { customerId, warnDate, warnDateSmall } = fields
    // An unknown customer gives an empty list instead of the warnings of all customers.
    const customers = customerId ? [customerOf(data, customerId)!].filter(Boolean) : data.customers
    const first = warnDateSmall ? formatDate(new Date(warnDateSmall), 'yyyy-MM-dd') : yesterday()
    // `warnDate` matches as a prefix, so "2025-03" finds the whole month, and `first` is then
    // ignored. Otherwise dates are compared as text: "2025-03-14 00:00:00" sorts after
    // "2025-03-14", so the first day itself is included.
    const warnings = customers
      .flatMap((customer) => warningsOf(data, customer))
      .filter((row) => (warnDate ? row.warnDate!.startsWith(warnDate) : row.warnDate! >= first))
    return paged(warnings, fields)
  },
}
