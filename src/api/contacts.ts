import { http } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer } from '@/common/types'
import type { AttachFile } from './file'

export interface CustomerContact {
  id: Id
  contactName: string
  contactPhone?: string
  contactPosition?: string
  contactEmail?: string
  /** The rank. */
  ext1?: string
  createBy?: { id: Id }
  createrName?: string
  createDate?: string
  /** 1 shows phone and cards to everybody. */
  isDel?: Code
  /** Pictures of business cards. */
  attachFiles?: AttachFile[]
}

/** All contacts of a customer. */
export const getContactsPage = (businessId: Id) =>
  http.get<PagedAnswer<CustomerContact>>(
    'api/crm/contacts/page',
    { businessId, businessType: 'cstmr', pageNo: 1, pageSize: 9999 },
    { stamp: true },
  )

/** A contact person as a form stores it; without an `id` it is a new one. */
export interface ContactEntry {
  id?: Id
  /** The customer. */
  businessId: Id
  contactName: string
  contactPhone: string
  contactPosition: string
  ext1: string
  /** The new pictures of business cards, each id with a comma behind it. */
  attacheFileIds: string
}

/** The answer may be anything but a refusal. */
export const saveContact = (contact: ContactEntry) =>
  http.post<Partial<OperationResult> | null>(
    'api/crm/contacts/save',
    { id: '', businessType: 'cstmr', ...contact },
    { stamp: true },
  )

/** The answer may be anything but a refusal. */
export const deleteContact = (id: Id) =>
  http.post<Partial<OperationResult> | null>('api/crm/contacts/delete', { id }, { stamp: true })
