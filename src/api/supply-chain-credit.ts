import { http, listOf, type Fields } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { FinanceCreditApplication } from './finance-credit'

/** Credit along a customer's supply chain; it fills most of what a finance credit has, and more. */
export interface SupplyChainCreditApplication extends FinanceCreditApplication {
  statusName?: string
}

const post = <Answer>(operation: string, fields: Fields) =>
  http.post<Answer>(`api/crm/supplyChainCredit/${operation}`, fields, { stamp: true })

export const getSupplyChainCredit = (id: Id) => post<SupplyChainCreditApplication | null>('detail', { id })

/** The steps that an application can go back to. */
export const getSupplyChainProcessList = ({ id, status }: SupplyChainCreditApplication) =>
  listOf<{ status: Code; supplyChainCreditName: string }>(post('getProcessList', { id, status }))

export const supplyChainAudit = (fields: Fields) => post<OperationResult>('supplyChainAudit', fields)
