/*
 * Builds sample quota rows for two tables. Whitelist rows are derived from the customers, with
 * amounts computed from each customer's position in the list, so the same list gives the same
 * amounts on each request; they are then filtered and paged. Related trade rows come from a fixed
 * list and ignore the request.
 */
import type { RelatedTradeQuotaRow, WhitelistQuotaRow } from '@/api/quota'
import { typeText } from './data/customers'
import { daysAgo } from './data/days'
import { has, is, paged, select, type Operations } from './operation'

export const whitelist: Operations = {
  list({ data, fields }) {
    const rows = data.customers.map((customer, index): WhitelistQuotaRow => {
      const adviceMoney = 1200 + ((index * 731) % 9) * 850
      // The used share is a whole percentage from 0 to 99, so usedMoney stays below adviceMoney.
      // Index 1 gives advice 1200 + 2 * 850 = 2900, used 37% = 1073 and remaining 1827.
      const usedMoney = Math.round(adviceMoney * ((index * 37) % 100)) / 100
      return {
        customerId: index % 5 === 4 ? '' : customer.id,
        customerName: customer.customerName,
        customerType: typeText(customer),
        adviceMoney,
        usedMoney,
        remainMoney: adviceMoney - usedMoney,
        occupyMoney: usedMoney * 1.1,
        creditOccupyMoney: usedMoney * 0.1,
        updateDate: daysAgo(index),
        depName: customer.company.companyName,
      }
    })
    const found = select(rows, fields, {
      customerName: has(({ customerName }) => customerName),
      depName: is(({ depName }) => depName),
    })
    return paged(found, fields)
  },
}

const related: [relatedCompany: string, plannedQuota: number, actualQuota: number][] = [
  ['岳川集团下属钢铁企业', 260_000, 241_300],
  ['岳川集团下属物流企业', 48_000, 20_160],
  ['岳川集团下属贸易企业', 95_000, 71_250.5],
]

/**
 * The ratio is a percentage as text: the first row has 241300 of 260000 used, which gives "92.81"
 * and leaves "18700".
 */
export const relatedTrade: Operations = {
  list: () =>
    related.map(([relatedCompany, plannedQuota, actualQuota], index): RelatedTradeQuotaRow => ({
      relatedCompany,
      fiscalYear: '2026',
      plannedQuota: `${plannedQuota}`,
      actualQuota: `${actualQuota}`,
      remainedQuaota: `${plannedQuota - actualQuota}`,
      occupancyRatio: ((actualQuota / plannedQuota) * 100).toFixed(2),
      occupancyRatioB: (32.5 + index * 30).toFixed(2),
      updateDate: daysAgo(1, 6, 30),
    })),
}
