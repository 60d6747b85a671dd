/*
 * Loads a customer's credits per unit and turns them into a sentence, a bar chart and a table. The
 * three use the same filtered rows and the same getters for used and overdue amounts, so their
 * figures agree. The chosen filters decide which name labels a unit and whether usage is shown or
 * counted as zero. A tap on an overdue amount hands the row back to the caller, and the row also
 * holds the amounts by age.
 */
import { findCreditLineAndOccupy, type CreditLineRow } from '@/api/business-network'
import { fixed, percent, sum, toNumber, wanYuan } from '@/common/amounts'
import { filledBarChart } from '@/ui/charts/options'
import { codeOptions } from '@/ui/input/fields'
import type { ChartTable } from './chart-table'

/** The server knows used and overdue amounts only for this type of credit. */
const WITH_USAGE = '非厂库'

const choices = [
  { field: 'orgType', label: '统计单位', options: codeOptions('1 事业部统计 2 二级部门统计') },
  {
    field: 'creditType',
    label: '授信类型',
    options: codeOptions('非厂库 客户授信 物流金融 物流金融授信 厂库 厂库供应链授信'),
  },
]

/**
 * With nothing to divide by, the share is 0 instead of NaN or Infinity. 300.3 of 1000 gives 30.03.
 */
const shareOf = (part: number, whole: number) => percent(whole ? (part * 100) / whole : 0, fixed)

/** Credits of the customer at each unit of the group, with the used and the overdue amounts. */
export const creditLines = (
  customerName: string,
  showOverdue: (row: CreditLineRow, unit?: string) => void,
): ChartTable<CreditLineRow> => ({
  start: { orgType: '1', creditType: WITH_USAGE },
  choices: () => choices,
  async load({ orgType = '', creditType = '' }) {
    const answer = await findCreditLineAndOccupy({ customerName, orgType, creditType })
    // Drops units whose three amounts are all zero or missing. One amount is enough to stay, and
    // this looks at the server's values, before usage is set to zero for other types of credit.
    const rows = answer.filter(({ totalUseMoney0, expireMoney0, creditMoney }) =>
      [totalUseMoney0, expireMoney0, creditMoney].some(toNumber),
    )
    const unit = orgType === '1' ? 'officeName' : 'depName'
    // For other types of credit this gives 0, whatever the row contains.
    const ifKnown = (name: 'totalUseMoney0' | 'expireMoney0') => (row: CreditLineRow) =>
      creditType === WITH_USAGE ? toNumber(row[name]) : 0
    const used = ifKnown('totalUseMoney0')
    const overdue = ifKnown('expireMoney0')

    // Without rows, each series gets a single 0, so the chart still has a value to draw and the
    // sums are 0.
    const values = [({ creditMoney }: CreditLineRow) => toNumber(creditMoney), used, overdue].map((value) =>
      rows.length ? rows.map(value) : [0],
    )
    // Same order as the getters above: granted, used, overdue. The overdue share is taken from the
    // used amount, not from the credit: 50 of 300.3 is 16.65%.
    const [whole = 0, inUse = 0, late = 0] = values.map(sum)
    return {
      text:
        `该客户额度${wanYuan(whole)},目前已使用${wanYuan(inUse)},使用率${shareOf(inUse, whole)}, ` +
        `当前逾期${wanYuan(late)},占比${shareOf(late, inUse)}。`,
      chart: filledBarChart(
        rows.map((row) => row[unit] ?? ''),
        { name: '授信额度', values: values[0]! },
        [
          { name: '占用额', values: values[1]! },
          { name: '逾期金额', values: values[2]! },
        ],
        '万元',
      ),
      columns: [
        { label: orgType === '1' ? '事业部' : '二级部门', value: unit, text: true },
        { label: '授信额度(万元)', value: ({ creditMoney }) => fixed(creditMoney) },
        { label: '授信占用(万元)', value: (row) => fixed(used(row)) },
        {
          label: '逾期(万元)',
          value: (row) => fixed(overdue(row)),
          open: (row) => showOverdue(row, row[unit]),
        },
      ],
      rows,
    }
  },
})

/** Overdue amount by age in days. */
export const overdueAges = (row: CreditLineRow) =>
  [
    ['[0,30]', row.expireMoney30],
    ['[31,60]', row.expireMoney31],
    ['[61,90]', row.expireMoney61],
    ['[91,+∞]', row.expireMoney91],
    ['合计', row.expireMoney0],
  ].map(([days, money]) => ({ days: String(days), money: fixed(money) }))
