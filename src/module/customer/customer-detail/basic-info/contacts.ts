import { dial } from '@/host/dial'
import type { CustomerContact } from '@/api/contacts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { orDashes, type FieldRow } from '@/ui/field-rows'

export const isOwnContact = ({ createBy }: CustomerContact) => same(createBy?.id, app.getUser().crmUserId)

/**
 * Only the user who added a contact sees its phone and business cards, unless the contact is public (`isDel` 1) or he
 * has the privilege `contact-viewall`.
 */
export const seesContact = (contact: CustomerContact) =>
  app.getUser().isPrivilege('contact-viewall') || isOwnContact(contact) || same(contact.isDel, 1)

const added = ({ createrName, createDate }: CustomerContact) => `${createrName || '--'} / ${day(createDate)}`

const call = ({ contactPhone }: CustomerContact) => dial(contactPhone)

export const contactFacts: FieldRow<CustomerContact>[] = [
  { label: '电话', value: 'contactPhone', calls: true, open: call, when: seesContact },
  { label: '电话', value: () => '***********', when: (contact) => !seesContact(contact) },
  { label: '职位', value: 'contactPosition', as: orDashes },
  { label: '职级', value: 'ext1', as: orDashes },
  { label: '添加人', value: added },
]

/** The older page shows the phone numbers of all contacts. */
export const openContactFacts: FieldRow<CustomerContact>[] = [
  { label: '手机号', value: 'contactPhone', calls: true, open: call },
  { label: '职位', value: 'contactPosition' },
  { label: '邮箱', value: 'contactEmail' },
  { label: '添加人', value: added },
]
