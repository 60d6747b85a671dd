import { openPage } from '@/host/windows'
import { getCustomerLogisticsManualPage, type LogisticsCreditRow } from '@/api/logistics-credit'
import { findInventoriesByCustomerId } from '@/api/logistics-inventory'
import { fixed, sum, thousandBitSeparator } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { same, type PageQuery } from '@/common/types'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { logisticsInventoryDetails } from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { daysOf, type OfCustomer } from '@/records/customer/of-customer'
import { difference } from '@/records/inventory/inventories'
import { listKind } from '@/ui/list/list-kind'

const IN_USE = [9, 10, 16, 99]
const ENDED = [1, 11, 12]

const countAndSum = (rows: readonly LogisticsCreditRow[], money: 'approveMoney' | 'applyMoney') =>
  `${rows.length}笔 / ${fixed(sum(rows.map((row) => row[money])))}万`

/** What holds, or else what was applied for. */
const amountOf = (...[approved, applied, temporary]: (number | string | undefined)[]) =>
  thousandBitSeparator(Number(approved) ? approved : sum([applied, temporary]))

const credits = listKind({
  title: '物流授信',
  load: ({ customerId, year, ...page }: OfCustomer & PageQuery) =>
    getCustomerLogisticsManualPage({ ...page, customerId, queryYearForMB: year }),
  size: 9999,
  wait: '加载中',
  head(_, __, rows) {
    const isIn = (states: number[]) => (row: LogisticsCreditRow) => states.includes(Number(row.creditStatus))
    return (
      `正常使用：${countAndSum(rows.filter(isIn(IN_USE)), 'approveMoney')}\n` +
      `审批中：${countAndSum(
        rows.filter((row) => !isIn([...IN_USE, ...ENDED])(row)),
        'applyMoney',
      )}`
    )
  },
  name: ({ creditCode }) => creditCode,
  tags: ({ hasGuarantee }) => (same(hasGuarantee, 1) ? ['担保'] : []),
  rows: [
    {
      label: '总额/重量',
      value: (row) =>
        `${amountOf(row.approveMoney, row.applyMoney, row.temporaryMoney)}万 / ` +
        `${amountOf(row.approveWeight, row.applyWeight, row.temporaryWeight)}万吨`,
    },
    {
      label: '临额/有效期',
      value: ({ temporaryMoney, temporaryWeight, expiryDate }) =>
        `${thousandBitSeparator(temporaryMoney || 0)}万 / ${thousandBitSeparator(temporaryWeight || 0)}万吨 -- ${day(expiryDate)}`,
      when: ({ temporaryStatus }) => same(temporaryStatus, 0),
    },
    { label: '品种', value: 'variety' },
    { label: '仓库/港口', value: ({ warehouse }) => warehouse || '--' },
    { label: '授信有效期', value: 'expiryDate' },
    { label: '授信单位', value: 'depName' },
    { label: '状态', value: 'creditStatusName', tone: 'key' },
  ],
  open: ({ id }) => openPage(logisticsCreditDetailNew, { creditId: id }),
})

const inventories = listKind({
  title: '盘点报告',
  load({ customerId, year, ...page }: OfCustomer & PageQuery) {
    const [createStartTime, createEndTime] = daysOf(year)
    return findInventoriesByCustomerId({ ...page, customerId, createStartTime, createEndTime })
  },
  size: 999,
  wait: '加载中',
  head: (count) => `共${count}个`,
  name: ({ inventoryName }) => inventoryName,
  rows: [
    { label: '创建时间', value: ({ createDate, createName }) => `${day(createDate)} / ${createName ?? ''}` },
    {
      label: '差异件数',
      value: ({ warehouseDiffNum }) => `${warehouseDiffNum ?? 0}件`,
      tone: ({ warehouseDiffNum }) => difference(warehouseDiffNum),
    },
    {
      label: '差异重量',
      value: ({ warehouseDiffWeight }) => `${warehouseDiffWeight ?? 0}吨`,
      tone: ({ warehouseDiffWeight }) => difference(warehouseDiffWeight),
    },
    {
      label: '盘点类型',
      value: ({ inventoryType }) => app.getCrmDictDataLabel('inventory_type', inventoryType),
    },
  ],
  open: ({ id }) => openPage(logisticsInventoryDetails, { investId: id }),
})

/** The logistics records of a customer, by the settings of their pages. */
export const recordLists = {
  credits: { kind: credits, years: true },
  inventories: { kind: inventories, years: true },
}
