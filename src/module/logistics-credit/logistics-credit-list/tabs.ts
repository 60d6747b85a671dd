/*
 * Describes the two lists of logistics credits, in force and pending, through one function, `tab`,
 * so that they differ just where `isPending` is asked. Both use the same `fields`, which lets one
 * filter serve both. A query from that filter goes to `load`, which adds the status codes of the
 * list, and each credit that comes back is shown through `name`, `tags` and `rows`.
 */
import { getCreditPage, type LogisticsStandingFilter } from '@/api/logistics-credit-lists'
import { plain, toNumber, wan, wanTons, type Amount } from '@/common/amounts'
import { same, type PageQuery } from '@/common/types'
import { guaranteeField } from '@/records/credit/guarantee-field'
import { logisticsCustomerTypes } from '@/records/logistics-credit/codes'
import { openLogisticsCredit, retract, reviewCredit, urge } from '@/records/logistics-credit/credit-actions'
import { unitFields } from '@/records/unit/unit-fields'
import type { QueryField } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

/** `tab` is the index of the current list: "0" 已生效, "1" 待处理. */
export interface Filter extends LogisticsStandingFilter {
  tab: string
}

/**
 * The order matters: a title's position is its value in the filter field `tab`, and `tab()` below
 * picks its title by the same index.
 */
const titles = ['已生效', '待处理']
const fields: QueryField<Filter>[] = [
  ...unitFields({ 事业部: 'officeId', 公司: 'companyId', 部门: 'depId' }),
  { label: '客户名称', field: 'customerName', control: 'text' },
  { label: '客户类型', field: 'classifySecond', control: 'choice', options: logisticsCustomerTypes },
  {
    label: '状态',
    field: 'tab',
    control: 'choice',
    start: '0',
    isLocal: true,
    options: titles.map((text, index) => ({ value: String(index), text })),
  },
  guaranteeField('hasGuaranteeAll', '有担保/质押/抵押的授信'),
]

const IN_FORCE = '10'
/**
 * Sent as one text with commas. A status missing from both constants would appear in neither list.
 */
const PENDING = '1,3,4,5,6,7,8,9,13,14,15,16,17,2,19'

const inBoth = (money: Amount, weight: Amount) => `${wan(money, plain)}(${wanTons(weight, plain)})`
/**
 * One amount above zero is enough to show both. Money "0.00" with weight 0.2 still prints the
 * pair, while "0.00" without a weight gives "--".
 */
const granted = (money: Amount, weight: Amount) =>
  toNumber(money) || toNumber(weight) ? inBoth(money, weight) : '--'

const tab = (isPending: boolean) =>
  listKind({
    title: titles[isPending ? 1 : 0]!,
    filter: { fields },
    // `statusList` comes after the spread, so it wins over a value of that name in the query.
    load: (query: Filter & PageQuery) =>
      getCreditPage({ ...query, statusList: isPending ? PENDING : IN_FORCE }),
    empty: '没有查询到相关数据',
    name: ({ customerName = '', customerTypeName }) =>
      customerTypeName ? `${customerName}(${customerTypeName})` : customerName,
    // `same` matches the number 1 and the text "1" alike, so the flags may arrive as either.
    tags: ({ hasGuarantee, hasMortgage, hasPledge }) => [
      ...(same(hasGuarantee, 1) ? ['担保'] : []),
      ...(same(hasMortgage, 1) ? ['抵押'] : []),
      ...(same(hasPledge, 1) ? ['质押'] : []),
    ],
    rows: [
      { label: '授信单号', value: 'creditCode' },
      { label: '授信部门', value: 'depName' },
      {
        label: isPending ? '申请额度' : '审批额度',
        // A pending credit shows what was applied for, even if it is zero. One in force shows what
        // was approved: 500 and 0.2 become "500万(0.2万吨)".
        value: ({ applyMoney, applyWeight, approveMoney, approveWeight }) =>
          isPending ? inBoth(applyMoney, applyWeight) : granted(approveMoney, approveWeight),
      },
      { label: '仓库/港口', value: 'warehouse' },
      { label: '状态', value: 'creditStatusName', tone: 'state', when: () => isPending },
    ],
    open: openLogisticsCredit,
    actions: isPending ? [reviewCredit, retract, urge] : [],
  })
export const tabs = { effective: tab(false), pending: tab(true) }
