/*
 * Supplies the filters, columns and text conversions that the structure reports share. A report
 * puts filter fields from here into its choices, turns the chosen values into request parameters
 * with `asked`, and builds its columns from the same values. An empty `officeId` stands for all
 * divisions throughout: rows are then divisions, and once one is chosen they are its departments.
 */
import { getDepsByCompanyIdNew, type OfUnit, type Traded } from '@/api/customer-structure'
import { fixed, percent, type Amount } from '@/common/amounts'
import { getMonth, sixDigits } from '@/common/dates'
import { units_without_tons } from '@/common/settings'
import type { Id } from '@/common/types'
import { unitFields } from '@/records/unit/unit-fields'
import { textOptions, type ChoiceQuery, type QueryField } from '@/ui/input/fields'
import type { Shown } from '@/ui/reports/report'
import type { ValueColumn } from '@/ui/table/columns'

/** Filters of the reports. Each report has some of them. */
export interface Query {
  /**
   * Empty means that no division is chosen, which also decides whether names and headings speak of
   * divisions or departments.
   */
  officeId: Id
  depId: Id
  month: string
  ztype: '' | '采购' | '销售'
  province: Id
  provinceName?: string
  city: Id
  cityName?: string
}

/**
 * Departments are requested only for a chosen division; without one the list is empty and no
 * request is made.
 */
const [division, department] = unitFields(
  { 事业部: 'officeId', 二级部门: 'depId' },
  { departments: async (_, officeId) => (officeId ? getDepsByCompanyIdNew(officeId) : []) },
) as ChoiceQuery<Query>[]
export const office: QueryField<Query>[] = [{ ...division!, fail: '获取事业部列表失败！' }]
export const units: QueryField<Query>[] = [...office, { ...department!, fail: '获取部门列表失败！' }]
export const month: QueryField<Query> = {
  label: '月份',
  field: 'month',
  control: 'month',
  start: () => getMonth(-1),
}
export const tradeType: QueryField<Query> = {
  label: '交易类型',
  field: 'ztype',
  control: 'choice',
  options: textOptions(['采购', '销售']),
}

/** Converts the filters to the server's parameters: `month` "2025-03" becomes `beginDate` "202503". */
export const asked = <Of extends Partial<Query>>({ month = '', ...query }: Of) => ({
  ...query,
  beginDate: sixDigits(month),
})

/** Converts "2025-03" to the extras `{ numYear: 2025, numMonth: 3 }`. */
export function yearAndMonth(month: string) {
  // An empty month gives `numYear` 0 and `numMonth` undefined, which `monthOf` turns into its
  // default month.
  const [numYear, numMonth] = month.split('-').map(Number)
  return { numYear, numMonth }
}
/**
 * Reverses `yearAndMonth`: 2025 and 3 become "2025-03". If either part is missing or 0, the
 * previous month is used.
 */
export const monthOf = ({ numYear, numMonth }: { numYear?: number; numMonth?: number }) =>
  numYear && numMonth ? `${numYear}-${String(numMonth).padStart(2, '0')}` : getMonth(-1)

/** Name of the division, or of the department once a division is chosen. */
export const nameOf = ({ depName = '', officeName = '' }: OfUnit, { officeId }: { officeId: Id }) =>
  officeId ? depName : officeName
export const unitColumn = <Row extends OfUnit>(shown: Shown<Row, { officeId: Id }>): ValueColumn<Row> => ({
  // A getter, because the heading depends on the filter at the time of reading. Copying the column
  // with a spread would fix the heading at its current text.
  get label() {
    return shown.query.officeId ? '二级部门' : '事业部'
  },
  value: (row) => nameOf(row, shown.query),
  text: true,
  total: '合计',
})

/**
 * Blank text is ruled out first, since `Number('')` is 0 and an absent change would otherwise look
 * like a real zero.
 */
const isNumber = (value: unknown) => String(value ?? '').trim() !== '' && Number.isFinite(Number(value))
/** Change since the previous month: growth is red, decline is green. */
export const change = <Row>(
  label: string,
  value: keyof Row & string,
  as: (amount: Amount) => string = (amount) => percent(amount, fixed),
): ValueColumn<Row> => ({
  label,
  value,
  as: (amount) => (isNumber(amount) ? as(amount as Amount) : ''),
  // "-3.456" is below zero and gets 'good'; a value that isn't a number gets no tone, and its cell
  // stays empty.
  tone: ({ [value]: amount }) => (isNumber(amount) ? (Number(amount) < 0 ? 'good' : 'highlight') : undefined),
})
export const inPercent = (amount: unknown) => percent(amount as Amount, fixed)
export const money = (amount: unknown) => fixed(amount as Amount)

/** Weight and money in one cell: "3.20 / 1,520.46". Units that don't trade in tons show "--" as weight. */
export const traded = ({ zejdy = '', tradingVolume, tradingMoney }: Traded) => {
  // Only empty text becomes "--" here; other amounts go to `fixed`.
  const written = (amount: Amount) => (amount === '' ? '--' : fixed(amount))
  const volume = units_without_tons.includes(zejdy) ? '--' : written(tradingVolume)
  return `${volume} / ${written(tradingMoney)}`
}

interface Classes {
  classifyFirstName?: string
  classifySecondName?: string
}
/**
 * If just one name is present the hyphen stays, as in "A-"; without both the result is empty.
 */
export const className = ({ classifyFirstName = '', classifySecondName = '' }: Classes) =>
  classifyFirstName || classifySecondName ? `${classifyFirstName}-${classifySecondName}` : ''
