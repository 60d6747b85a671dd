/*
 * Describes a supply-chain credit as labelled rows, in a condensed form for lists and as a
 * breakdown into prepayment, logistics and sales on credit. The list form embeds the shared totals
 * and gives its combined amounts row the caller's `showParts` as the action for opening it. The
 * rows hold no data of their own: values and conditions are worked out from the credit passed in.
 */
import type { SupplyChainCreditRow } from '@/api/customer-credits'
import { fixed, sum, toNumber, type Amount } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { orDashes, type FieldRow } from '@/ui/field-rows'

/** Fields that both the rows of lists and whole applications have. */
type Sums = Omit<SupplyChainCreditRow, 'id' | 'reqCode'>

/**
 * Only the position tells the reader which amount is which, so the order of the arguments must
 * match the order of the names in the row's label.
 */
const amounts = (...all: Amount[]) => all.map((money) => fixed(money)).join(' / ')
const untilDay = (money: Amount, date?: string) => `${fixed(money)} / ${day(date) || '--'}`

/** Amounts applied for and granted, with the days on which they expire. */
export const supplyChainTotals: FieldRow<Sums>[] = [
  {
    label: '申请总额(万元)\n有效期',
    value: ({ applyTotalMoney, applyValidDate }) => untilDay(applyTotalMoney, applyValidDate),
    // Zero hides the row just as a missing amount does, and its expiry day goes with it.
    when: ({ applyTotalMoney }) => !!toNumber(applyTotalMoney),
  },
  {
    label: '审批总额(万元)\n有效期',
    value: ({ approveTotalMoney, approveValidDate }) => untilDay(approveTotalMoney, approveValidDate),
    when: ({ approveTotalMoney }) => !!toNumber(approveTotalMoney),
  },
]

/** Rows of a supply-chain credit in a list. `showParts` opens the parts of its totals. */
export const supplyChainRows = (
  showParts: (credit: SupplyChainCreditRow) => void,
): FieldRow<SupplyChainCreditRow>[] => [
  { label: '申请部门', value: 'depName', as: orDashes },
  { label: '协办部门', value: 'cooperateDepName', as: orDashes },
  ...supplyChainTotals,
  {
    label: '预付/物流/赊销(万元)',
    // Main and appointed money are added before formatting: 100 main and 20 appointed prepayment
    // count as 120 in the first place. The split is left to `supplyChainParts`.
    value: (credit) =>
      amounts(
        sum([credit.applyPrepaidMainMoney, credit.applyPrepaidAppointMoney]),
        sum([credit.applyStorageMoney, credit.applyFreightMoney]),
        sum([credit.applySellMainMoney, credit.applySellAppointMoney]),
      ),
    open: showParts,
  },
  {
    label: '指定预付/赊销(万元)',
    value: ({ applyPrepaidAppointMoney, applySellAppointMoney }) =>
      amounts(applyPrepaidAppointMoney, applySellAppointMoney),
    // One non-zero amount is enough to show the row, and then both are printed.
    when: ({ applyPrepaidAppointMoney, applySellAppointMoney }) =>
      !!(toNumber(applyPrepaidAppointMoney) || toNumber(applySellAppointMoney)),
  },
  { label: '风控级别', value: 'riskLevelName', as: orDashes },
  { label: '授信状态', value: 'statusName', as: orDashes, tone: 'state' },
  { label: '更新时间', value: 'updateDate', as: orDashes },
]

/** Parts of the totals of a supply-chain credit. */
export const supplyChainParts: FieldRow<Sums>[] = [
  {
    label: '预付\n主体/指定预付',
    value: ({ applyPrepaidMainMoney, applyPrepaidAppointMoney }) =>
      amounts(applyPrepaidMainMoney, applyPrepaidAppointMoney),
  },
  {
    label: '物流\n库存/运费/\n质押库存',
    value: ({ applyStorageMoney, applyFreightMoney, applyPledgeStorageMoney }) =>
      amounts(applyStorageMoney, applyFreightMoney, applyPledgeStorageMoney),
  },
  {
    label: '赊销\n主体/指定赊销',
    value: ({ applySellMainMoney, applySellAppointMoney }) =>
      amounts(applySellMainMoney, applySellAppointMoney),
  },
  {
    label: '说明\n主体赊销预付共用',
    // Any other code, or none at all, reads as 否.
    value: ({ applyIsPublic }) => (same(applyIsPublic, 1) ? '是' : '否'),
  },
]
