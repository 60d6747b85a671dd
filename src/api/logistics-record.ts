import { http, pageOf, type Fields, type FieldValue } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'

/** Fields of a form. All of them may be missing. */
export type OptionalFields<Names extends string> = { [Name in Names]?: string | number }

/** Common fields of all records about storage and transport companies. */
export interface LogisticsRecord {
  id: Id
  customerId?: Id
  customerName?: string
  createBy?: { id: Id; userName?: string }
  createName?: string
  createDate?: string
  /** Company and department of the author. */
  createCompanyId?: Id
  createCompanyName?: string
  createDepId?: Id
  createDepName?: string
}

/** The departments that asked for an inspection. */
export interface InspectionRequester {
  requireCompanyId?: Id
  requireCompanyName?: string
  requireDepId?: Id
  requireDepName?: string
}

export interface CustomerClass {
  customerTypeName?: string
  /** In lists: the type together with the class. */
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

/** All other fields of the query are filters. */
export type LogisticsPageQuery = PageQuery & Fields

/** Returns a request for the list of one kind of record. */
export const pageAt =
  <Row>(path: string) =>
  (query: LogisticsPageQuery) =>
    pageOf<Row>(http.post(`api/crm/logistics/${path}`, query, { token: true }))

/** Returns a request for the records about a customer. */
export const ofCustomer =
  <Row>(kind: string) =>
  (query: { customerId: Id } & LogisticsPageQuery) =>
    pageOf<Row>(
      http.post(`api/crm/logistics/${kind}/findByCustomerId`, query, { ...stamped, needs: 'customerId' }),
    )

/** Returns a request that saves a form. It sends only the named fields. `id` may be empty, for a new record. */
export const save =
  <Name extends string, Answer = OperationResult>(path: string, ...names: Name[]) =>
  (entry: Record<Name, FieldValue>) =>
    http.post<Answer>(`api/crm/${path}`, Object.fromEntries(names.map((name) => [name, entry[name]])), {
      ...stamped,
      needs: false,
    })

/**
 * The first step of a form saves the record. The server returns the record instead of `success`; without an id the
 * save has failed.
 */
export async function savedRecord<Row extends { id: Id }>(request: Promise<unknown>) {
  const answer = (await request) as (Row & Partial<OperationResult>) | null
  return { ...answer, success: !!answer?.id } as Row & OperationResult
}

export const cancel = (operation: string) => (id: Id) =>
  http.post<OperationResult>(`api/crm/logisticsInvestigateDetails/${operation}`, { id }, stamped)

/**
 * Requests of the review of one kind of record. Their names begin alike: "interviewToReview",
 * "interviewReviewThrough".
 */
export function reviewAt(path: string) {
  const send = (operation: string, fields: { id: Id; refuseRemarks?: string }) =>
    http.post<OperationResult>(`api/crm/logistics/${path}${operation}`, fields, stamped)
  return {
    submit: (id: Id) => send('ToReview', { id }),
    pass: (id: Id) => send('ReviewThrough', { id }),
    reject: (id: Id, refuseRemarks: string) => send('RefuseAudit', { id, refuseRemarks }),
  }
}
