import { http, listOf, pageOf, recordIn, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { SupplyChainCreditRow } from './customer-credits'
import type { FinanceCreditApplication } from './finance-credit'

/** A supply-chain credit. It has most fields of a finance credit, and some more. */
export type SupplyChainCreditApplication = FinanceCreditApplication &
  Omit<SupplyChainCreditRow, keyof FinanceCreditApplication>

const post = <Answer>(operation: string, fields: Fields) =>
  http.post<Answer>(`api/crm/supplyChainCredit/${operation}`, fields, { stamp: true })

/** The detail may have the status text in `statusName`, as in lists: copy it to `statusDesc`. */
export async function getSupplyChainCredit(id: Id): Promise<SupplyChainCreditApplication | null> {
  const credit = recordIn(await post<SupplyChainCreditApplication | null>('detail', { id }))
  return credit && { ...credit, statusDesc: credit.statusDesc ?? credit.statusName }
}

/** Steps that an application can be sent back to. */
export const getSupplyChainProcessList = ({ id, status }: SupplyChainCreditApplication) =>
  listOf<{ status: Code; supplyChainCreditName?: string }>(post('getProcessList', { id, status }))

export const supplyChainAudit = (fields: Fields) => post<OperationResult>('supplyChainAudit', fields)

/** An application in the list of all, with its customer. */
export interface SupplyChainListRow extends SupplyChainCreditRow {
  customerId?: Id
  customerName?: string
}

/** `tab`: "1" finished applications, "" those under way. */
export const getSupplyChainCreditPage = (query: { tab: string } & PageQuery) =>
  pageOf<SupplyChainListRow>(post('list', { ...query }))
