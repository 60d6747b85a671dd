/*
 * Describes how a customer's credits and guarantees are loaded, shown and opened. Two list kinds
 * cover customer credits and logistics finance credits: each names its request, the rows of an
 * entry and the page behind it. Guarantees have no request here: the caller passes them in to be
 * summed up by type or opened. The same type codes decide the group of a guarantee and its detail
 * page, so a new type needs a change in both places.
 */
import { openPage } from '@/host/windows'
import { findLogisticsFinanceCreditList } from '@/api/customer-credits'
import {
  getCustomerCreditManualList,
  type CreditGuaranteeRow,
  type CustomerCreditFilter,
} from '@/api/customer-records'
import type { CreditRow } from '@/api/credit-lists'
import {
  firstGiven,
  ownDecimals,
  blankIfMissing,
  readAmount,
  sum,
  toNumber,
  wan,
  wanYuan,
} from '@/common/amounts'
import { same, type Id, type PageQuery } from '@/common/types'
import { creditDetailNew } from '@/module/credit/pages'
import { logisticsCreditDetailNew } from '@/module/logistics-credit/logistics-credit-details/pages'
import { logisticsFinanceDetail } from '@/module/logistics-finance/pages'
import { quotaTypeList } from '@/records/credit/codes'
import type { OfCustomer } from '@/records/customer/of-customer'
import { cooperationModeList } from '@/records/logistics-credit/codes'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'
import { listKind } from '@/ui/list/list-kind'

// Credits that a customer was granted, and guarantees that it gives for others.

const amountOf = ({ approveMoney, applyMoney }: CreditRow) => firstGiven(approveMoney, applyMoney)

/** Credit applications of the customer. */
export const customerCredits = listKind({
  title: '客户授信',
  // Passes on the named filters one by one, so the page values that come with the query don't
  // reach the request.
  load: ({
    customerId,
    queryYearForMB,
    statusForMb,
    depId,
    customerType,
  }: { customerId: Id } & CustomerCreditFilter & PageQuery) =>
    getCustomerCreditManualList({ customerId, queryYearForMB, statusForMb, depId, customerType }),
  wait: '加载中',
  name: ({ creditCode }) => creditCode,
  // `same` is used because the server's codes may be a number or text.
  tags: ({ hasTemporary, hasGuarantee }) => [
    ...(hasTemporary ? ['临额'] : []),
    ...(same(hasGuarantee, 1) ? ['担保'] : []),
  ],
  rows: [
    {
      label: '金额/已使用',
      // Shows the approved amount, or else the requested one, before the slash. If neither is
      // given the text is "--万/1,234.50万", while a missing used amount becomes 0.00.
      value: (row) => `${wan(amountOf(row), blankIfMissing(ownDecimals, '--'))}/${wan(row.usedMoney)}`,
      // Red from the point where used equals the amount: 1234 of 1234 is red already. Infinity
      // stands in for a missing amount, because null would compare as 0 and turn the row red.
      tone: (row) => (toNumber(row.usedMoney) >= (readAmount(amountOf(row)) ?? Infinity) ? 'bad' : undefined),
    },
    { label: '授信有效期', value: 'expiryDate', as: orDashes },
    { label: '额度类型', value: ({ quotaType }) => optionText(quotaTypeList, quotaType) },
    { label: '授信单位', value: 'depName' },
    { label: '状态', value: 'creditStatusName', tone: 'state' },
  ],
  open: ({ id }) => openPage(creditDetailNew, { creditId: id }, { fresh: true }),
})

/** Guarantee that the customer gives for another company's credit. */
export const guaranteeRows: FieldRow<CreditGuaranteeRow>[] = [
  { label: '被担保方', value: ({ proCreditBasicInfo }) => proCreditBasicInfo.customerName },
  {
    label: '担保方式',
    value: ({ guaranteeMoney }) => `额度担保 / ${wan(guaranteeMoney, ownDecimals)}`,
  },
  { label: '担保期限', value: ({ guaranteeExpiryDate }) => guaranteeExpiryDate?.slice(0, 7) || '--' },
]

/** Number and sum of the guarantees for each type of credit. */
export const guaranteeSums = (guarantees: readonly CreditGuaranteeRow[]) =>
  [
    { name: '3', title: '物流授信' },
    { name: '1', title: '客户授信' },
    { name: '4', title: '物流金融授信' },
  ].map((kind) => {
    // Guarantees of a type not listed above match no kind and are not counted.
    const own = guarantees.filter(({ type }) => same(type, kind.name))
    const money = sum(own.map(({ guaranteeMoney }) => guaranteeMoney))
    // `count` ends with a slash because the three texts are read in a row: "客户授信", "2笔/",
    // "150.3万". Without guarantees the sum is 0 and the amount reads "0.00万".
    return { ...kind, count: `${own.length}笔/`, money: wan(money, ownDecimals) }
  })

/**
 * Type 4 passes the credit's id as `bussId`, the name that its page expects. Types other than 4
 * and 3 open the customer credit, which also gets the code. `proCreditBasicInfo` must be present
 * for every type, since it is unpacked before the type is checked.
 */
export function openGuaranteed({ type, creditId, proCreditBasicInfo: { creditCode } }: CreditGuaranteeRow) {
  if (same(type, 4)) openPage(logisticsFinanceDetail, { bussId: creditId })
  else if (same(type, 3)) openPage(logisticsCreditDetailNew, { creditId })
  else openPage(creditDetailNew, { creditId, creditCode })
}

/** Bank credits for goods in supervised warehouses. */
export const financeCredits = listKind({
  title: '物流金融授信',
  load: ({ customerId }: OfCustomer) => findLogisticsFinanceCreditList(customerId),
  wait: '加载中',
  name: ({ creditCode }) => `所属授信单 ${creditCode || '--'}`,
  // Any number above 0 gives the tag, unlike in the customer credits, where it has to be 1. A
  // missing value becomes NaN, which is not above 0, so there is no tag.
  tags: ({ hasGuarantee }) => (Number(hasGuarantee) > 0 ? ['担保'] : []),
  rows: [
    { label: '状态', value: 'statusDesc', as: orDashes, tone: 'state' },
    { label: '申请总额', value: 'applyMoney', as: wanYuan },
    { label: '审批总额', value: 'approvedMoney', as: wanYuan },
    { label: '业务抬头', value: 'businessup', as: orDashes },
    { label: '申请部门', value: 'depName', as: orDashes },
    { label: '协办部门', value: 'cooperateDepName', when: ({ cooperateDepName }) => !!cooperateDepName },
    {
      label: '合作银行',
      // Without a bank and a count this reads "--(共0家)". The warehouses below follow the same
      // pattern.
      value: ({ cooperateBankName, bankCount = 0 }) => `${cooperateBankName || '--'}(共${bankCount}家)`,
    },
    {
      label: '合作模式',
      // A code that has no text in the list shows dashes.
      value: ({ cooperationMode }) => optionText(cooperationModeList, cooperationMode) ?? '--',
    },
    {
      label: '监管仓库',
      value: ({ warehouseName, warehouseCount = 0 }) => `${warehouseName || '--'}(共${warehouseCount}个)`,
    },
  ],
  // The page is opened by `reqId` here, whereas a guarantee passes its `creditId` under the same
  // name.
  open: ({ reqId }) => openPage(logisticsFinanceDetail, { bussId: reqId }, { fresh: true }),
})
