/*
 * Defines two lists of warnings about a customer: credits used beyond the approved amount, per
 * department, and days with too much stock. Each definition says how to load the rows, what a card
 * shows and which page a tap opens. `open` gets nothing but the row, so `load` copies the
 * customer's data into every row first.
 */
import { openPage } from '@/host/windows'
import { getOverOccupyCount, type OverOccupyRow } from '@/api/credit-lists'
import { getWarehouseDailyWarning } from '@/api/warehouse'
import { ownDecimals, rounded, sum, toNumber, wan } from '@/common/amounts'
import { day } from '@/common/dates'
import type { Id, PageQuery } from '@/common/types'
import { dailyReportList } from '@/module/logistics/logistics-warehouse-list-new/pages'
import { stockWarningRows } from '@/records/warehouse/stock-warning-rows'
import { listKind } from '@/ui/list/list-kind'
import { customerCreditList } from './pages'

interface OfCustomer {
  customerId: Id
}

/**
 * Negative while there is credit left: 80 used of 100 gives -20. Missing amounts count as 0, and
 * rounding removes the small errors of decimal subtraction.
 */
const excess = ({ usedMoney, approveMoneySum }: OverOccupyRow) =>
  rounded(sum([usedMoney, -toNumber(approveMoneySum)]))

/**
 * Types that aren't listed here, and rows without a type, are shown as 供应商.
 */
const typeNames: Record<string, string> = { 1: '客户', 3: '客商' }

/** Departments whose credits the customer has used beyond the approved amount. */
export const overOccupied = listKind({
  title: '授信超额',
  // The answer is one complete list, so there is no page number to pass on.
  async load({ customerId: custId, custName }: OfCustomer & { custName?: string }) {
    const list = await getOverOccupyCount(custId)
    return list.map((row) => ({ ...row, custId, custName }))
  },
  name: ({ depName }) => depName,
  rows: [
    { label: '客户类型', value: ({ customerType = '' }) => typeNames[customerType] ?? '供应商' },
    { label: '授信笔数', value: ({ creditPendingCount }) => `${creditPendingCount ?? 0}笔` },
    { label: '授信总额', value: ({ approveMoneySum }) => wan(approveMoneySum, ownDecimals) },
    { label: '授信占用', value: ({ usedMoney }) => wan(usedMoney) },
    {
      label: '授信超额',
      value: (row) => wan(excess(row), ownDecimals),
      // Use of exactly the approved amount is still "good"; only an excess above 0 is "bad".
      tone: (row) => (excess(row) > 0 ? 'bad' : 'good'),
    },
  ],
  // Department and type come from the tapped row, the customer from what `load` added to it.
  open: ({ custId, custName, depId, customerType }) =>
    openPage(customerCreditList, { custId, custName, depId, customerType, statusForMb: 4 }),
})

/**
 * Thirty days in milliseconds, whatever the length of the calendar month.
 */
const MONTH = 30 * 86_400_000

/** Days of the last month with more stock in the customer's warehouses than its credits cover. */
export const stockWarnings = listKind({
  title: '库存预警',
  async load(query: OfCustomer & PageQuery) {
    // The start is worked out at each request, so a list that stays open overnight moves on with
    // the clock when it loads again.
    const answer = await getWarehouseDailyWarning({ ...query, warnDateSmall: new Date(Date.now() - MONTH) })
    // Keeps the other fields of the answer, such as those for paging, and replaces only the rows.
    return { ...answer, list: answer.list.map((row) => ({ ...row, customerId: query.customerId })) }
  },
  name: ({ warnDate }) => day(warnDate),
  rows: stockWarningRows,
  // The report is opened for the day of the warning, with the same text that the card shows as its
  // name.
  open: ({ warnDate, warehouseIds, customerName, customerId }) =>
    openPage(dailyReportList, { reportDate: day(warnDate), warehouseIds, name: customerName, customerId }),
})
