import { http, listing, listOf } from '@/common/http'
import type { Id } from '@/common/types'

type Money = number | string

/** Unpaid amounts in yuan: the total, and by age. */
export interface ReceivableRow {
  officeId?: Id
  officeName?: string
  companyId?: Id
  companyName?: string
  depId?: Id
  depName?: string
  customerId?: Id
  customerName?: string
  sapLrzxCode?: string
  sapLrzxName?: string
  /** Number of customers with unpaid amounts. */
  customerNum?: number
  totalReceivableMoney?: Money
  /** For up to 60 days, up to 120 days, and longer. */
  receivableMoney1?: Money
  receivableMoney2?: Money
  receivableMoney3?: Money
}

/** Splits the answer: its first row is the total of the others. */
async function summed(name: string, fields: Record<string, Id> = {}) {
  const [total, ...rows] = await listOf<ReceivableRow>(
    http.post(`api/crm/receivableReport/${name}`, fields, listing),
  )
  return { rows, totals: total ? [total] : [] }
}

export interface ReceivableQuery {
  officeId?: Id
  companyId?: Id
}
export const getReceivableReportsByOffice = () => summed('getReceivableReportsByOffice')
export const getReceivableReportsByCompany = ({ officeId = '', companyId = '' }: ReceivableQuery = {}) =>
  summed('getReceivableReportsByCompany', { officeId, companyId })
export const getReceivableReportsByDep = ({ officeId = '', companyId = '' }: ReceivableQuery) =>
  summed('getReceivableReportsByDep', { officeId, companyId })

/** Receivables from the customers of a unit. */
export const getReceivableReportsDetail = ({
  officeId = '',
  companyId = '',
  depId = '',
  customerName = '',
}: ReceivableQuery & { depId?: Id; customerName?: string }) =>
  summed('getReceivableReportsDetail', { officeId, companyId, depId, customerName })

/** Receivables by profit centre; with a code, of one profit centre. */
export const getReceivableReports = (sapLrzxCode = '') =>
  listOf<ReceivableRow>(http.post('api/crm/receivableReport/getReceivableReports', { sapLrzxCode }, listing))
/** Receivables from the customers of a profit centre. */
export const getReceivableReportsByLrzx = (sapLrzxCode: string) =>
  listOf<ReceivableRow>(
    http.post(
      'api/crm/receivableReport/getReceivableReportsByLrzx',
      { sapLrzxCode },
      { stamp: true, token: true, needs: 'sapLrzxCode' },
    ),
  )
