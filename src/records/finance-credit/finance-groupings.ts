/*
 * Lists the ways to group finance credit totals, with three table columns for each. The groupings
 * by bank and by mode read the bank amounts, the other two the general ones.
 */
import type { FinanceStatisticsRow } from '@/api/finance-credit'
import type { ValueColumn } from '@/ui/table/columns'
import { cooperationMode } from './finance-rows'

type Column = ValueColumn<FinanceStatisticsRow>

/**
 * `group` names what a row stands for; `applied` and `approved` hold its two totals.
 */
export interface FinanceGrouping {
  title: string
  group: Column
  applied: Column
  approved: Column
}

/**
 * `value` must be a key of the row type, so a misspelt field fails to compile. A column that needs
 * `as` is written out instead.
 */
const named = (label: string, value: keyof FinanceStatisticsRow & string): Column => ({ label, value })

/** Groupings for the totals of finance credits. Their order is that of the server's numbers. */
export const financeGroupings: FinanceGrouping[] = [
  {
    title: '事业部',
    group: named('事业部', 'officeName'),
    applied: named('申请总额', 'applyMoneyMobile'),
    approved: named('审批总额', 'approveMoneyMobile'),
  },
  {
    title: '按仓库',
    group: named('仓库', 'warehouseName'),
    applied: named('申请总额', 'applyMoneyMobile'),
    approved: named('审批总额', 'approveMoneyMobile'),
  },
  {
    title: '按银行',
    group: named('银行', 'customerName'),
    applied: named('总申请银行额度', 'bankapplyMoneyMobile'),
    approved: named('审批银行额度', 'bankapproveMoneyMobile'),
  },
  {
    title: '按模式',
    group: { label: '模式', value: 'cooperationMode', as: cooperationMode },
    applied: named('总申请银行额度', 'bankapplyMoneyMobile'),
    approved: named('总审批银行额度', 'bankapproveMoneyMobile'),
  },
]
