/*
 * Builds the table of sales in each month of a year, for four levels. `monthlySales` picks an
 * entry of `levels`, which sets the filter's units, the field shown as name and the request; the
 * rest of the report is the same for all. A tap on a name leads one level down, from companies or
 * departments to the next table, and ends at the customers.
 */
import { openPage } from '@/host/windows'
import { findCompanysForMb, findDepsForMb, findOfficesForMb } from '@/api/trade'
import { getStatisticsListForMb, type TradeYearRow } from '@/api/trade-report'
import { sum, tons, weight } from '@/common/amounts'
import type { Code, Id } from '@/common/types'
import { monthColumns, yearColumn } from '@/records/trade/month-columns'
import { unitFields, withNames } from '@/records/unit/unit-fields'
import { yearOptions } from '@/ui/input/fields'
import type { QueryField } from '@/ui/input/fields'
import type { Report } from '@/ui/reports/report'
import { clientTradeMgt2, clientTradeMgt3, clientTradeMgtH } from './pages'

/**
 * The names travel beside the ids for the heading and for the next page; the requests use only the
 * ids and the year.
 */
interface Query {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  year: Code
}

/**
 * `name` has two uses: it is the field shown in the first column, and it decides which page a tap
 * opens.
 */
interface Level {
  units: QueryField<Query>[]
  name: 'depName' | 'companyName' | 'customerName'
  load(query: Query): Promise<TradeYearRow[]>
}

/** The server has no table of all companies or of all departments: one of them is always chosen. */
const alwaysChosen = (units: QueryField<Query>[]): QueryField<Query>[] =>
  units.map((unit) => ({ ...unit, start: '', keptOnReset: true }) as QueryField<Query>)

/**
 * Worked out at each call, so that the default follows the calendar even if the app stays open
 * over New Year.
 */
const thisYear = () => String(new Date().getFullYear())

/** One table per level: the units below a division or company, or the customers of a department. */
const levels: Record<string, Level> = {
  office: {
    units: withNames(unitFields({ 事业部: 'officeId' }, { offices: findOfficesForMb })),
    name: 'depName',
    // Each level sends only its own id, with a matching flag: '1' for a division, '0' for a
    // company, '2' for a department. A missing id is sent as empty text.
    load: ({ officeId = '', year }) => getStatisticsListForMb({ flag: '1', officeId, year }),
  },
  // The older page of a division shows its companies instead of its departments.
  companies: {
    units: withNames(unitFields({ 事业部: 'officeId' }, { offices: findOfficesForMb })),
    name: 'companyName',
    // The same request as for `office`; only the name shown, and so the page that a tap opens, is
    // different.
    load: ({ officeId = '', year }) => getStatisticsListForMb({ flag: '1', officeId, year }),
  },
  company: {
    units: alwaysChosen(withNames(unitFields({ 公司: 'companyId' }, { companies: findCompanysForMb }))),
    name: 'depName',
    load: ({ companyId = '', year }) => getStatisticsListForMb({ flag: '0', companyId, year }),
  },
  department: {
    units: alwaysChosen(withNames(unitFields({ 部门: 'depId' }, { departments: findDepsForMb }))),
    name: 'customerName',
    load: ({ depId = '', year }) => getStatisticsListForMb({ flag: '2', depId, year }),
  },
}

/** Sales in each month of a year, by the units below a division or company, or by the customers of a department. */
export function monthlySales(level: string, scope: Partial<Query>): Report<TradeYearRow, Query> {
  // The level must be one of the four keys. The `!` only quiets the compiler: for any other text
  // the destructuring throws.
  const { units, name, load } = levels[level]!
  return {
    title: level === 'companies' ? '销售月报' : '交易管理',
    start: { ...scope, year: scope.year ?? thisYear() },
    filter: {
      fields: [
        ...units,
        { label: '时间', field: 'year', control: 'choice', options: yearOptions(), start: thisYear() },
      ],
    },
    load,
    unit: '吨',
    // `shown` is not taken apart here, so that its query is read at the moment of a tap.
    columns: (shown) => [
      {
        label: '',
        value: name,
        text: true,
        total: '合计：',
        // Customers are the lowest level. This also keeps them out of `open`, whose last branch
        // expects a department.
        canOpen: () => name !== 'customerName',
        open({ companyId, companyName, depId, depName }) {
          const { year } = shown.query
          // The year goes along, so the next table starts with the same one as this table.
          if (name === 'companyName') openPage(clientTradeMgt2, { companyId: companyId!, companyName, year })
          else openPage(clientTradeMgt3, { depId: depId!, depName, year })
        },
      },
      yearColumn(weight),
    ],
    // The month columns depend on the loaded rows, unlike the fixed columns above.
    extraColumns: (rows) => monthColumns(rows, weight),
    // The first name that isn't empty is used, from the division down to the department, as in
    // 苏南建材部2025交易统计. The second line adds up the yearly weight of all rows.
    head: ({ rows, query }) =>
      `${query.officeName || query.companyName || query.depName || ''}${query.year}交易统计\n` +
      `总成交量合计：${tons(sum(rows.map(({ ladingWeightDepSum }) => ladingWeightDepSum)))}`,
    openLandscape:
      level === 'office' ? (query, table) => openPage(clientTradeMgtH, { ...query, table }) : undefined,
  }
}
