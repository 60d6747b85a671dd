import { http, listOf, pageOf, recordIn, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { SupplyChainCreditRow } from './customer-credits'
import type { FinanceCreditApplication } from './finance-credit'

/** Credit along a customer's supply chain; it fills most of what a finance credit has, and more. */
export type SupplyChainCreditApplication = FinanceCreditApplication &
  Omit<SupplyChainCreditRow, keyof FinanceCreditApplication>

const post = <Answer>(operation: string, fields: Fields) =>
  http.post<Answer>(`api/crm/supplyChainCredit/${operation}`, fields, { stamp: true })

/** The server may call the state as in its lists. */
export async function getSupplyChainCredit(id: Id): Promise<SupplyChainCreditApplication | null> {
  const credit = recordIn(await post<SupplyChainCreditApplication | null>('detail', { id }))
  return credit && { ...credit, statusDesc: credit.statusDesc ?? credit.statusName }
}

/** The steps that an application can go back to. */
export const getSupplyChainProcessList = ({ id, status }: SupplyChainCreditApplication) =>
  listOf<{ status: Code; supplyChainCreditName?: string }>(post('getProcessList', { id, status }))

export const supplyChainAudit = (fields: Fields) => post<OperationResult>('supplyChainAudit', fields)

/** A row of the list of all applications, with the customer that it is about. */
export interface SupplyChainListRow extends SupplyChainCreditRow {
  customerId?: Id
  customerName?: string
}

/** `tab` "1" asks for those that are finished, an empty one for those under way. */
export const getSupplyChainCreditPage = (query: { tab: string } & PageQuery) =>
  pageOf<SupplyChainListRow>(post('list', { ...query }))
