/*
 * Turns the credits of a meeting into texts and field rows: amounts, customers, and links to their
 * pages. Two codes steer this. The meeting's `creditType` tells whether its credits are finance
 * credits, and for the others `creditVariety` of the item selects the unit of the amount, the
 * customers and the row for a temporary quota. The short text about a meeting and the rows are
 * built independently, but the total in the rows comes from `amountOf`.
 */
import { openPage } from '@/host/windows'
import type { MeetingCreditItem, RiskMeeting } from '@/api/risk-meeting'
import { ownDecimals, toNumber, wanTons, wanYuan, type Amount } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { logisticsFinanceDetail } from '@/module/logistics-finance/pages'
import { openCustomerInNewWindow } from '@/records/customer/open-customer'
import { isAdmitted, withAmount } from '@/records/finance-credit/finance-subject'
import { openCredit } from '@/records/meeting/open-credit'
import { orDashes, type FieldRow } from '@/ui/field-rows'

export const FINANCE = 2

/** Keeps the decimals of the amount: 1234.5 → 1,234.5万元. */
export const money = (amount: Amount) => wanYuan(amount, ownDecimals)
const isFinanced = ({ creditType }: RiskMeeting) => same(creditType, FINANCE)
const isCustomers = ({ creditVariety }: MeetingCreditItem) => same(creditVariety, 0)

/** Total amount of a credit. Only finance and customer credits have a known unit. */
export const amountOf = (meeting: RiskMeeting, credit: MeetingCreditItem): string =>
  isFinanced(meeting)
    ? money(credit.jrsxApproveMoney)
    : (isCustomers(credit) ? money : ownDecimals)(credit.creditNum)

/**
 * Takes the first source that exists: `creditList`, then the admitted finance customers, then the
 * item itself. An empty `creditList` counts as existing, because `??` passes on only null and
 * undefined, so such an item adds no name.
 */
const customersOf = ({ creditList, jrsxCustomerList, customerName }: MeetingCreditItem) =>
  creditList ?? (jrsxCustomerList && withAmount(jrsxCustomerList.filter(isAdmitted))) ?? [{ customerName }]
/** Customers that the meeting decides about, without refused ones: the first name, and " 等 3 家". */
export function aboutOf({ creditInfo = [], title = '' }: RiskMeeting): { name: string; others: string } {
  // A customer with several credits counts once: the names A, B, A give "A" and " 等 2 家", a number
  // that includes A. Without a first name the title stands in.
  const names = [...new Set(creditInfo.flatMap(customersOf).map(({ customerName }) => customerName))]
  return { name: names[0] ?? title, others: names.length > 1 ? ` 等 ${names.length} 家` : '' }
}
/** `aboutOf` in one line. Pages opened from the room show it, because users switch between meetings. */
export function aboutText(meeting: RiskMeeting): string {
  const { name, others } = aboutOf(meeting)
  return name + others
}

const temporary = ({ temporaryMoney, temporaryWeight, expiryDate }: MeetingCreditItem) =>
  `${money(temporaryMoney)}/${wanTons(temporaryWeight, ownDecimals)}--${day(expiryDate) || '--'}`

/** Rows about one of the meeting's credits. */
export function creditRows(meeting: RiskMeeting, credit: MeetingCreditItem): FieldRow<MeetingCreditItem>[] {
  // A customer credit gets one row for each entry of `creditList`, and none if the list is
  // missing. Other credits name their customer on the item itself. Finance credits skip these rows
  // and show the number of customers in the last row instead.
  const customers = isCustomers(credit) ? (credit.creditList ?? []) : [credit]
  const financed = isFinanced(meeting)
  return [
    ...(financed ? [] : customers).map(({ customerId, customerName }): FieldRow<MeetingCreditItem> => ({
      label: '授信客户',
      // Row functions receive the credit, not the customer, so the customer comes from the
      // enclosing `map`.
      value: () => customerName,
      open: () => openCustomerInNewWindow({ customerId, customerName }),
    })),
    {
      label: '授信单号',
      value: 'creditCode',
      // Finance credits have their own detail page, which takes the credit's id as `bussId`.
      open: ({ creditVariety, creditId }) =>
        financed
          ? openPage(logisticsFinanceDetail, { bussId: creditId }, { fresh: true })
          : openCredit(creditVariety, creditId),
    },
    { label: '额度类型', value: 'quotaType', as: orDashes },
    { label: '授信总额\n(不含云仓)', value: (item) => amountOf(meeting, item) },
    {
      label: '云仓额度',
      value: ({ cloudWarehouseLimit }) => money(cloudWarehouseLimit),
      when: ({ cloudWarehouseLimit }) => !!toNumber(cloudWarehouseLimit),
    },
    {
      label: '临额/有效期',
      value: temporary,
      // The row shows money and weight together, so it appears only if both are present and not 0.
      when: ({ creditVariety, temporaryMoney, temporaryWeight }) =>
        !financed && same(creditVariety, 1) && !!toNumber(temporaryMoney) && !!toNumber(temporaryWeight),
    },
    { label: '业务抬头', value: 'businessup', as: orDashes, when: () => financed },
    { label: '授信部门', value: 'depName' },
    {
      label: '授信客户',
      value: ({ jrsxApproveCstmrTotal }) => `${jrsxApproveCstmrTotal ?? 0}家`,
      when: () => financed,
    },
  ]
}
