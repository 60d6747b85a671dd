import type { OutsideReport } from '@/api/company-data'
import { mainSideOf, type Customer } from './customers'
import { daysAgo } from './days'

export interface OutsideReportRow extends OutsideReport {
  id: number
  /** Key of the company in the outside register. */
  keyNo: string
  /** Time of the last reading, by user id. */
  readers: Map<number, string>
}

const titles = ['企业信用决策报告', '企业基础信用报告', '董监高投资任职及风险报告']

const pagesOf = (title: string) =>
  [1, 2, 3].map((page) => ({
    url: `/sample/picture/${encodeURIComponent(`${title} 第 ${page} 页`)}?page`,
  }))

/** Three reports on each customer that the outside register knows. */
export const createOutsideReports = (customers: Customer[]): OutsideReportRow[] =>
  customers.flatMap((customer, index) => {
    const keyNo = mainSideOf(customer).qichaCompanyId
    if (!keyNo) return []
    return titles.map((title, reportIndex) => ({
      id: 22_001 + index * 3 + reportIndex,
      keyNo,
      reportType: `${reportIndex + 1}`,
      reportName: `${customer.customerName}${title}`,
      createDate: daysAgo(20 + index, 9),
      updateDate: daysAgo(1 + reportIndex, 9),
      // Some reports aren't finished yet.
      baidudocInfo:
        index % 5 === 1 && reportIndex === 2
          ? ''
          : JSON.stringify({ status: 'PUBLISHED', imageList: pagesOf(title) }),
      readers: new Map([
        [7, daysAgo(6, 11)],
        [2, daysAgo(3, 16)],
      ]),
    }))
  })
