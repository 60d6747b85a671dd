import { http, pageOf, withSuccess } from '@/common/http'
import type { Code, Id } from '@/common/types'
import type { AttachFile } from './file'

export interface CustomerContact {
  id: Id
  contactName?: string
  contactPhone?: string
  contactPosition?: string
  contactEmail?: string
  /** The rank, such as "中层". */
  ext1?: string
  createBy?: { id: Id }
  createrName?: string
  createDate?: string
  /** 1 if everybody may see the phone number and the business cards. */
  isDel?: Code
  /** Pictures of business cards. */
  attachFiles?: AttachFile[]
}

/** All contacts of a customer. */
export const getContactsPage = (businessId: Id) =>
  pageOf<CustomerContact>(
    http.get(
      'api/crm/contacts/page',
      { businessId, businessType: 'cstmr', pageNo: 1, pageSize: 9999 },
      { stamp: true, needs: 'businessId' },
    ),
  )

/** A contact person as the form saves it. Without an `id` it is a new one. */
interface ContactEntry {
  id?: Id
  /** The customer's id. */
  businessId: Id
  contactName: string
  contactPhone: string
  contactPosition: string
  ext1: string
  /** Ids of new pictures of business cards, each followed by a comma: "12,13,". */
  attacheFileIds: string
}

export const saveContact = (contact: ContactEntry) =>
  withSuccess(
    http.post(
      'api/crm/contacts/save',
      { id: '', businessType: 'cstmr', ...contact },
      { stamp: true, needs: false },
    ),
  )

export const deleteContact = (id: Id) =>
  withSuccess(http.post('api/crm/contacts/delete', { id }, { stamp: true }))
