/*
 * Produces warnings about guarantees close to or past their expiry, and monthly management reports
 * on a customer. Reports are not stored: their list is calculated from the customer number, the
 * same calculation decides whether a month may be opened, and the PDF is drawn when its link is
 * followed.
 */
import type { CreditReport, GuaranteeWarning } from '@/api/credit-report'
import { formatDate } from '@/common/dates'
import type { Credit } from './data/credits'
import { daysAgo } from './data/days'
import type { LogisticsCredit } from './data/logistics-credits'
import { byId, done, is, paged, refuse, select, type Ask, type Operations } from './operation'
import { pdf } from './pdf'

/** Monthly reports on a customer. Every third customer has none. */
function reportsOf({ fields: { customerId } }: Ask): CreditReport[] {
  // Customer 7 gets 8 + 7 = 15 reports and customer 9 none. Without a customerId this is NaN,
  // which also gives none.
  const number = Number(customerId)
  const today = new Date()
  // The newest report is for last month. Date carries a negative month into the previous year, so
  // in January the list starts with December.
  return Array.from({ length: number % 3 ? 8 + (number % 9) : 0 }, (_, index) => ({
    reportTime: formatDate(new Date(today.getFullYear(), today.getMonth() - index - 1, 1), 'yyyyMM'),
    reportDate: daysAgo(3 + index * 30).slice(0, 10),
    browseTimes: (number * (index + 3)) % 40,
  }))
}

/**
 * The figures depend on nothing but month and row, so a report looks the same each time it is
 * opened. Month 3, row 1 gives 1200 + (111 + 211) = 1522.
 */
const amounts = (month: number) =>
  ['钢材销售', '原料采购', '应收账款', '存货', '银行授信', '对外担保'].map(
    (name, row) => `${name}：${1200 + ((month * 37 + row * 211) % 900)} 万元`,
  )

const DAY = 86_400_000
/**
 * Exclusive: 29 days left gives a warning, 30 does not.
 */
const MAX_DAYS_LEFT = 30

/** Guarantees that have expired or will expire within a month, earliest first. */
function expiring({ data, fields }: Ask, credits: (Credit | LogisticsCredit)[], name: string) {
  const rows = data.guarantees.flatMap((guarantee): GuaranteeWarning[] => {
    // Finds the credit only in the list passed in, so a guarantee for the other kind of credit is
    // left out.
    const credit = byId(credits, String(guarantee.creditId))
    const days = Math.round((Date.parse(guarantee.guaranteeExpiryDate ?? '') - Date.now()) / DAY)
    // Written as a negation so that NaN, from a missing expiry date, is dropped as well. Days are
    // rounded: a guarantee that expired a few hours ago can still have 0 days and status 2.
    if (!credit || !(days < MAX_DAYS_LEFT)) return []
    return [
      {
        ...guarantee,
        byCustomerName: credit.customerName,
        creditLogisticsInfo: undefined,
        [name]: credit,
        expiryStatus: days < 0 ? 1 : 2,
        dateDiff: Math.abs(days),
      },
    ]
  })
  // Compares dates as text, which gives time order as long as they are written year first.
  rows.sort((a, b) => a.guaranteeExpiryDate!.localeCompare(b.guaranteeExpiryDate!))
  // The request filters by the label, not by the number: 1 is matched as "已到期" and 2 as "快到期".
  return paged(
    select(rows, fields, {
      expiryStatus: is(({ expiryStatus }) => ['', '已到期', '快到期'][Number(expiryStatus)]),
    }),
    fields,
  )
}

export const creditReport: Operations = {
  // The last argument is the field under which the credit is attached to the row.
  findWarningList4Cstmr: (ask) => expiring(ask, ask.data.credits, 'proCreditBasicInfo'),
  findWarningList4Lgst: (ask) => expiring(ask, ask.data.logisticsCredits, 'creditLogisticsInfo'),

  findCreditReportPage: (ask) => paged(reportsOf(ask), ask.fields),

  getCstmrCreditPdf(ask) {
    const { customerId = '', reportTime = '' } = ask.fields
    // Refuses months that findCreditReportPage would not list for this customer.
    if (!reportsOf(ask).some((report) => report.reportTime === reportTime)) return refuse('该月没有管理报告')
    const query = new URLSearchParams({ customerId, reportTime })
    // The link travels in msg and leads to the operation below, with customer and month in its
    // query.
    return { ...done, msg: `${ask.origin}/api/crm/creditReport/report.pdf?${query}` }
  },

  'report.pdf'({ data, fields: { customerId, reportTime = '' } }) {
    const name = byId(data.customers, customerId)?.customerName ?? ''
    // "202503" gives 3. Adding the page number to it below varies the amounts from page to page.
    const month = Number(reportTime.slice(4))
    return pdf(
      ['管理报告', '经营情况', '资金情况', '风险提示'].map((title, page) => ({
        title: `${title}（${reportTime.slice(0, 4)}年${month}月）`,
        lines: [name, ...amounts(month + page), '本页为示例数据，金额均为含税口径，供演示使用。'],
      })),
    )
  },
}
