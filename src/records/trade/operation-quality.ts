/*
 * Builds the list of customers with their credit, turnover days and monthly return, for a page
 * size and colouring given by the caller. Its filter joins the unit fields, a search for a
 * customer, a choice of quarter and four bounds made by `bound`. The quarters are worked out when
 * `operationQualities` is called, and the latest finished one is chosen at the start.
 */
import { findOfficesForMb } from '@/api/trade'
import {
  findOperationQualityPage,
  type OperationQualityFilter,
  type OperationQualityRow,
} from '@/api/trade-report'
import { ownDecimals, blankIfMissing } from '@/common/amounts'
import { findCustomers, TRADE } from '@/records/customer/customer-field'
import { unitFields, withNames } from '@/records/unit/unit-fields'
import type { Tone } from '@/ui/field-rows'
import { textOptions, type QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

/** The last eight quarters that have ended, the latest first: "2025 - 4季度". */
export const quarters = (today = new Date()): string[] =>
  Array.from({ length: 8 }, (_, ago) => {
    // Goes back by whole quarters. Day 1 is used because a day such as the 31st would spill into
    // the next month where the target month is shorter. A negative month falls in the year before.
    const month = new Date(today.getFullYear(), today.getMonth() - 3 * (ago + 1), 1)
    // On 15 February 2025 the first step gives month 1 - 3 = -2, which is November 2024. Its
    // `getMonth()` is 10, and 10 / 3 rounded down plus 1 makes "2024 - 4季度".
    return `${month.getFullYear()} - ${Math.floor(month.getMonth() / 3) + 1}季度`
  })

interface Filter extends OperationQualityFilter {
  /**
   * Filled by the search field beside `customerId`.
   */
  customerName: string
}
/**
 * Only the request for divisions is replaced; companies still come from the usual lookup for the
 * chosen division.
 */
export const units = withNames<OperationQualityFilter>(
  unitFields({ 事业部: 'officeId', 公司: 'companyId' }, { offices: findOfficesForMb }),
)
/**
 * The unit, such as "(%)", is added to the label but left out of the placeholder.
 */
const bound = (name: string, field: keyof Filter, unit = ''): QueryField<Filter> => ({
  label: name + unit,
  field,
  control: 'text',
  placeholder: name,
  inputmode: 'decimal',
})

/** `tone` colours the figures of customers with a slow turnover. */
export const operationQualities = (size: number, tone?: (row: OperationQualityRow) => Tone | undefined) =>
  listKind<OperationQualityRow, Filter>({
    title: '运营质量表',
    size,
    wait: '',
    filter: {
      fields: [
        ...units,
        {
          label: '客户名称',
          field: 'customerId',
          control: 'search',
          find: findCustomers(TRADE),
          text: 'customerName',
        },
        {
          label: '报表季度',
          field: 'quarter',
          control: 'choice',
          options: textOptions(quarters()),
          start: quarters()[0],
          keptOnReset: true,
        },
        bound('最低周转天数', 'realTurnoverDaySmall'),
        bound('最高周转天数', 'realTurnoverDayBig'),
        bound('最低月化资金回报率', 'realReturnRateSmall', '(%)'),
        bound('最高月化资金回报率', 'realReturnRateBig', '(%)'),
      ],
    },
    // The customer's name is there for display, so it is taken out and the request filters by
    // `customerId`.
    load: ({ customerName: _, ...query }) => findOperationQualityPage(query),
    columns: [
      { label: '客户/供应商名称', value: 'customerName', text: true },
      { label: '授信额度(万元)', value: 'creditMoney', as: blankIfMissing(ownDecimals) },
      { label: '实际周转天数', value: 'realTurnoverDay', tone },
      { label: '实际月化资金回报率(%)', value: 'realReturnRate', tone },
    ],
    empty: '暂无数据!',
  })
