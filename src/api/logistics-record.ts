import { http, pageOf, type Fields, type FieldValue } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

/** What was written down under these names. */
export type Told<Names extends string> = { [Name in Names]?: string | number }

/** What staff write about companies that store and transport has this in common. */
export interface LogisticsRecord {
  id: Id
  customerId?: Id
  customerName?: string
  createBy?: { id: Id; userName?: string }
  createName?: string
  createDate?: string
  /** The first-level and the second-level department of who wrote it. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
}

/** Who wanted an inspection. */
export interface Required {
  requireCompanyId?: Id
  requireCompanyName?: string
  requireDepId?: Id
  requireDepName?: string
}

export interface CustomerClass {
  customerTypeName?: string
  /** In lists: the type with the class. */
  customerTypeDesc?: string
  classifyFirst?: Code
  classifySecond?: Code
}

export interface Contact {
  contactName?: string
  contactPosition?: string
  contactPhone?: string
}

export const stamped = { stamp: true }

/** Whatever else the query holds narrows it. */
export type LogisticsPageQuery = PageQuery & Fields

/** The records of one kind. */
export const pageAt =
  <Row>(path: string) =>
  (query: LogisticsPageQuery) =>
    pageOf<Row>(http.post(`api/crm/logistics/${path}`, query, { token: true }))

/** Those about a customer. */
export const ofCustomer =
  <Row>(kind: string) =>
  (query: { customerId: Id } & LogisticsPageQuery) =>
    pageOf<Row>(
      http.post(`api/crm/logistics/${kind}/findByCustomerId`, query, { ...stamped, needs: 'customerId' }),
    )

/** Sends these entries of a form and no others. A new record has no id yet. */
export const save =
  <Name extends string, Answer = OperationResult>(path: string, ...names: Name[]) =>
  (entry: Record<Name, FieldValue>) =>
    http.post<Answer>(`api/crm/${path}`, Object.fromEntries(names.map((name) => [name, entry[name]])), {
      ...stamped,
      needs: false,
    })

/** The first step of a form stores the head, which answers the record. Without an id there is none. */
export async function storedBy<Row extends { id: Id }>(request: Promise<unknown>) {
  const answer = (await request) as (Row & Partial<OperationResult>) | null
  return { ...answer, success: !!answer?.id } as Row & OperationResult
}

export const cancel = (operation: string) => (id: Id) =>
  http.post<OperationResult>(`api/crm/logisticsInvestigateDetails/${operation}`, { id }, stamped)

/** The review of a kind, whose operations begin alike. */
export function reviewAt(path: string) {
  const send = (operation: string, fields: { id: Id; refuseRemarks?: string }) =>
    http.post<OperationResult>(`api/crm/logistics/${path}${operation}`, fields, stamped)
  return {
    submit: (id: Id) => send('ToReview', { id }),
    pass: (id: Id) => send('ReviewThrough', { id }),
    reject: (id: Id, refuseRemarks: string) => send('RefuseAudit', { id, refuseRemarks }),
  }
}
