/*
 * Describes as data how a bank's terms and the quotas of the group's companies are shown. The
 * column lists are put together from small builders: `money` makes one amount column, `byKind`
 * repeats it for the kinds of credit, and `quota` groups the result under a heading.
 * `unitQuotaColumns` and `wideQuotaColumns` both start with `company` and end with `terms`, so a
 * change to either shows in both tables.
 */
import type { BankCooperation, UnitQuotaRow } from '@/api/customer'
import { blankIfMissing, percent, plain, wanYuan, type Amount } from '@/common/amounts'
import { same, type Code } from '@/common/types'
import { cooperationModeList } from '@/records/logistics-credit/codes'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import type { TableColumn, ValueColumn } from '@/ui/table/columns'

/** Text of a code that counts from 1: `oneOf('有色', '黑色')(2)` is "黑色". */
const oneOf =
  (...texts: string[]) =>
  (code: unknown) =>
    code ? (texts[Number(code) - 1] ?? '') : '--'

/** Terms of a bank for logistics finance. */
export const cooperationFacts: FieldRow<BankCooperation>[] = [
  { label: '物流金融合作银行', value: ({ isLogisticFinance }) => (same(isLogisticFinance, 1) ? '是' : '否') },
  { label: '综合授信额度', value: 'syntheticalQuota', as: wanYuan },
  { label: '服务费率', value: 'serivceRate', as: orDashes },
  {
    label: '银行要求质押率',
    value: 'pledgeRate',
    // The inner formatter is given '--' as its text for a missing value, the same text that
    // `oneOf` shows.
    as: (rate: Amount) => percent(rate, blankIfMissing(plain, '--')),
  },
  { label: '物流金融授信额度', value: 'logisticFinanceQuota', as: wanYuan },
  { label: '单户限额', value: 'limitRule', as: oneOf('有限额', '可突破', '待定') },
  { label: '可用区域', value: 'area', as: orDashes },
  { label: '可用品种', value: 'type', as: oneOf('有色', '黑色', '不限') },
]
/**
 * A missing code gives '--', but a code that isn't in the list gives an empty text.
 */
export const modeText = (mode?: Code) => (mode ? (optionText(cooperationModeList, mode) ?? '') : '--')

type Column = ValueColumn<UnitQuotaRow>
type Prefix = 'creditSpecial' | 'usedAmount' | 'unusedQuotaSpecial' | 'singleVariety'

/**
 * The second text is the end of a field name: `creditSpecial` and `Loan` give `creditSpecialLoan`.
 * The order here is the order of the columns.
 */
const kinds = [
  ['贷款', 'Loan'],
  ['银票', 'SilverTicket'],
  ['国际证', 'InternationalCard'],
  ['国内证', 'DomesticCard'],
  ['保函', 'Backletter'],
  ['其他', 'Other'],
] as const
const money = (label: string, value: Column['value']): Column => ({ label, value, as: blankIfMissing(plain) })
const byKind = (prefix: Prefix) => kinds.map(([label, kind]) => money(label, `${prefix}${kind}`))
/**
 * Loans have no cost column; the empty array makes `flatMap` drop them, which leaves five columns
 * from `costSilverTicket` to `costOther`.
 */
const costs = kinds.flatMap(([label, kind]): Column[] =>
  kind === 'Loan' ? [] : [{ label, value: `cost${kind}`, text: true, width: 125 }],
)

const company: Column = { label: '公司', value: 'orgName', text: true }
/**
 * These make 15 leaf columns: six amounts, four single columns and five costs.
 */
const terms: TableColumn<UnitQuotaRow>[] = [
  { label: '单品种最大可用', columns: byKind('singleVariety') },
  { label: '担保方式', value: 'guaranteetype', text: true },
  { label: '担保单位', value: 'guaranteeorg', text: true, width: 125 },
  { label: '授信起始日期', value: 'begindate' },
  { label: '授信截止日期', value: 'enddate' },
  { label: '成本费用', columns: costs },
]

/** Quota of each company of the group at a bank: totals only. */
export const unitQuotaColumns: TableColumn<UnitQuotaRow>[] = [
  company,
  money('授信额度', 'creditSpecialToatal'),
  money('已使用额度', 'usedAmountToatal'),
  money('未使用额度', 'unusedQuotaSpecialToatal'),
  ...terms,
]

/**
 * Makes eight leaf columns: the whole quota, six kinds and their sum. `whole` and `prefix` must be
 * of the same quota, since nothing here ties them together.
 */
const quota = (
  label: string,
  whole: 'creditAllmoney' | 'unusedQuotaAllmoney',
  prefix: 'creditSpecial' | 'unusedQuotaSpecial',
): TableColumn<UnitQuotaRow> => ({
  label,
  columns: [
    money('综合授信额度', whole),
    { label: '专项额度', columns: byKind(prefix) },
    money('合计', `${prefix}Toatal`),
  ],
})

/** Columns of the landscape page: the quota split by kind, such as 贷款 or 保函. */
export const wideQuotaColumns: TableColumn<UnitQuotaRow>[] = [
  company,
  quota('授信额度', 'creditAllmoney', 'creditSpecial'),
  { label: '已使用额度', columns: [...byKind('usedAmount'), money('合计', 'usedAmountToatal')] },
  quota('未使用额度', 'unusedQuotaAllmoney', 'unusedQuotaSpecial'),
  ...terms,
]
