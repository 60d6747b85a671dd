/*
 * Computes the figures of the main page in one answer, afresh from the data at each request.
 * Ladings set the range of months, which also limits the customers that are counted. Sums for
 * weight, overdue amounts, credits and customers are built from the same rows as the lists beside
 * them, so a change to a filter affects both.
 */
import type { MainPageInfo } from '@/api/main-page'
import { sum } from './customer'
import { now } from './data'
import { groupBy, type Operations } from './operation'
import { reportOf } from './overdue'

export const mainPage: Operations = {
  getMainPageInfo({ data }): MainPageInfo {
    // Keeps the last six months that have ladings, not six calendar months: a month without any is
    // skipped, so the range can reach further back.
    const months = [...new Set(data.ladings.map(({ month }) => month))].sort().slice(-6)
    const statisticsList = months.map((statisticDate) => ({
      statisticDate,
      ladingWeight: sum(
        data.ladings.filter(({ month }) => month === statisticDate).map(({ weight }) => weight),
      ),
    }))
    // Both lookups must succeed: a department without a known company makes the whole request
    // fail.
    const companyOf = (depId: number) => {
      const { companyId } = data.departments.find(({ id }) => id === depId)!
      return data.companies.find(({ id }) => id === companyId)!.companyShortname
    }
    // Turns a month such as 2024-05 into 202405 for `reportOf`. Departments of one company still
    // have separate rows here and are merged in `overdueList`.
    const overdue = data.departments.map((department) => ({
      sapGcdmCode: companyOf(department.id),
      overdueTotal: reportOf(data, department, now().slice(0, 7).replace('-', '')).total,
    }))
    const inForce = data.credits.filter(({ creditStatus }) => creditStatus === 10)
    const suppliers = data.logisticsCredits.filter(({ creditStatus }) => creditStatus === 10)
    const customers = data.customers.map(({ createDate, customerType }) => ({
      yearMonth: createDate.slice(0, 7),
      customerType,
    }))
    // Groups by month and type together, so the first row of a group can supply both values. Three
    // customers of one type in the same month become one row with `customerCount` 3.
    const customerList = groupBy(
      customers.filter(({ yearMonth }) => yearMonth >= months[0]!).reverse(),
      ({ yearMonth, customerType }) => `${yearMonth} ${customerType}`,
    ).map(([, rows]) => ({ ...rows[0]!, customerCount: rows.length }))
    return {
      weightSum: sum(statisticsList.map(({ ladingWeight }) => ladingWeight)),
      statisticsList,
      overdueSum: sum(overdue.map(({ overdueTotal }) => overdueTotal)),
      overdueList: groupBy(overdue, ({ sapGcdmCode }) => sapGcdmCode).map(([sapGcdmCode, rows]) => ({
        sapGcdmCode,
        overdueTotal: sum(rows.map(({ overdueTotal }) => overdueTotal)),
      })),
      moneySum: sum(inForce.map(({ approveMoney }) => Number(approveMoney))),
      creditList: groupBy(inForce, ({ depId }) => companyOf(depId)).map(([sapGcdmCode, rows]) => ({
        sapGcdmCode,
        approveMoney: String(sum(rows.map(({ approveMoney }) => Number(approveMoney)))),
      })),
      logisticsCreditList: groupBy(suppliers, ({ creditClassify }) => creditClassify!).map(
        ([creditClassify, rows]) => ({
          creditClassify,
          approveMoneySum: sum(rows.map(({ approveMoney }) => Number(approveMoney))),
          customerCount: new Set(rows.map(({ customerId }) => customerId)).size,
        }),
      ),
      customerSum: sum(customerList.map(({ customerCount }) => customerCount)),
      customerList,
    }
  },
}
