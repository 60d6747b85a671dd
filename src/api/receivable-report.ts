import { http, listing, listOf } from '@/common/http'
import type { Id } from '@/common/types'

type Money = number | string

/** What is still to be paid, in yuan: in all, and by how long it has been so. */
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
  /** How many customers have still to pay. */
  customerNum?: number
  totalReceivableMoney?: Money
  /** Up to 60 days, up to 120, and longer. */
  receivableMoney1?: Money
  receivableMoney2?: Money
  receivableMoney3?: Money
}

/** The first row of these answers sums up the others. */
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

/** The customers of a unit. */
export const getReceivableReportsDetail = ({
  officeId = '',
  companyId = '',
  depId = '',
  customerName = '',
}: ReceivableQuery & { depId?: Id; customerName?: string }) =>
  summed('getReceivableReportsDetail', { officeId, companyId, depId, customerName })

/** By profit centres, or one of them. */
export const getReceivableReports = (sapLrzxCode = '') =>
  listOf<ReceivableRow>(http.post('api/crm/receivableReport/getReceivableReports', { sapLrzxCode }, listing))
/** The customers of a profit centre. */
export const getReceivableReportsByLrzx = (sapLrzxCode: string) =>
  listOf<ReceivableRow>(
    http.post(
      'api/crm/receivableReport/getReceivableReportsByLrzx',
      { sapLrzxCode },
      { stamp: true, token: true, needs: 'sapLrzxCode' },
    ),
  )
