/*
 * Derives sales, quality and receivable rows from customer ids, departments and credits. One pass
 * over the customers fills three shared arrays: the departments that sell to a customer are
 * settled first, and both its sales and its receivables follow from them, while quality rows
 * depend on which sides the customer has. Nothing is random: remainders of the id, month and
 * position vary the numbers, so the same input gives the same rows for as long as the module stays
 * loaded.
 */
import type { QualityQuarterRow, ReceivableRow } from '@/api/customer-figures'
import type { Credit } from './credits'
import type { Customer } from './customers'
import type { createOrganisation } from './organisation'

interface OfCustomer {
  customerId: number
}

/** Sales of a department to a customer in a month such as "2026-03", in tons and ten thousand yuan. */
interface Lading extends OfCustomer {
  month: string
  depName: string
  weight: number
  money: number
}

interface Quality extends OfCustomer, QualityQuarterRow {
  customerType: 1 | 2
  reportYear: number
  companyId: number
}

const today = new Date()
const thisYear = today.getFullYear()

/**
 * Starting from day 1 avoids spilling into the next month on the 29th to 31st. Negative months
 * roll back a year: in March 2026, a count of 3 gives month -1, which is "2025-12".
 */
const monthsAgo = (count: number) => {
  const month = new Date(thisYear, today.getMonth() - count, 1)
  return `${month.getFullYear()}-${String(month.getMonth() + 1).padStart(2, '0')}`
}

/** Figures of two years of business with customers. */
export function createFigures(
  customers: Customer[],
  credits: Credit[],
  { companies, departments }: Pick<ReturnType<typeof createOrganisation>, 'companies' | 'departments'>,
) {
  /** Each department is one profit centre, whichever company brought in the customer. */
  const profitCentreOf = (depName: string) => {
    // The code follows the position in `departments`, so the first gets LR101 and reordering them
    // changes the codes. An unknown name gives index -1 and throws on the next line.
    const index = departments.findIndex((department) => department.depName === depName)
    const company = companies.find(({ id }) => id === departments[index]!.companyId)!
    return {
      sapLrzxCode: `LR${index + 101}`,
      sapLrzxName: `岚衡${company.companyShortname}${depName}利润中心`,
    }
  }
  const ladings: Lading[] = []
  const qualities: Quality[] = []
  const receivables: (ReceivableRow & OfCustomer & { depName: string; sapLrzxCode: string })[] = []

  for (const { id: customerId, trade, logistics, company } of customers) {
    const own = credits.filter((credit) => credit.customerId === customerId).map(({ depName }) => depName)
    // The set drops the extra department if the customer already has a credit there. Without a
    // trade side there are no sellers, hence no sales or receivables.
    const sellers = trade ? new Set([...own, departments[customerId % departments.length]!.depName]) : []
    for (let ago = 0; ago < 24; ago++) {
      ;[...sellers].forEach((depName, index) => {
        // Skips every fourth month, shifted by customer and department: the first seller of
        // customer 501 has no sales at `ago` 2, 6, 10 and so on.
        if ((ago + customerId + index) % 4 === 3) return
        // Ranges from 180.5 to 1079.5. Customer 501, one month ago, first seller: 3538 % 900 =
        // 838, so 1018.5 tons and 393.14 in money.
        const weight = 180.5 + ((customerId * 7 + ago * 31 + index * 113) % 900)
        ladings.push({
          customerId,
          month: monthsAgo(ago),
          depName,
          weight,
          money: Math.round(weight * 38.6) / 100,
        })
      })
    }

    ;[...sellers].forEach((depName, index) =>
      receivables.push({
        customerId,
        depName,
        ...profitCentreOf(depName),
        receivableMoney1: 1_286_400.5 + index * 320_000,
        receivableMoney2: index % 2 ? 0 : 215_300.25,
        receivableMoney3: customerId % 3 ? 0 : 48_000,
      }),
    )

    // Must stay below the sales and receivables, which these customers still get.
    if (customerId % 4 === 0) continue
    const sides = [trade && 1, logistics && 2].filter(Boolean) as (1 | 2)[]
    for (const customerType of sides) {
      for (let quarter = 0; quarter < 8; quarter++) {
        const reportYear = thisYear - 1 + Math.floor(quarter / 4)
        const reportQuarterMonth = (quarter % 4) + 1
        // Keeps the running quarter but none after it. In April `getMonth()` is 3, so quarter 2
        // passes (6 > 6 is false) and quarter 3 stops the loop.
        if (reportYear === thisYear && reportQuarterMonth * 3 > today.getMonth() + 3) break
        qualities.push({
          customerId,
          customerType,
          companyId: company.id,
          reportYear,
          reportQuarterMonth,
          businessType: customerType === 2 ? '仓储监管' : customerId % 3 ? '赊销' : '配供',
          creditMoney: 1200.5 + quarter * 100 + (customerId % 7) * 150,
          planTurnoverDay: 45,
          planReturnRate: 1.25,
          realTurnoverDay: (customerId % 9 ? 32 : 121) + (customerId % 5) * 4 + quarter,
          realReturnRate: ((customerId % 9 ? 132 : 46) - (customerId % 4) * 9 - quarter) / 100,
          riskDegree:
            '下游钢结构订单稳定，回款周期略有拉长；第一大客户占比超过四成，建议按月核对货权并关注其中标情况。',
          condition: quarter % 4 === 2 ? '逾期一笔 86.5 万元，共 12 天，已于月底结清。' : '无逾期',
        })
      }
    }
  }
  return { ladings, qualities, receivables }
}
