/*
 * Lists, saves and deletes the contacts of a business, kept in data.contacts. Card pictures are
 * stored apart and joined to a contact by its id when a page is read.
 */
import { now } from './data'
import { bindFiles, filesOf } from './file'
import { byId, done, is, paged, refuse, select, type Operations } from './operation'

/** File type of business-card pictures. */
const CARDS = 'pro_contacts'

export const contacts: Operations = {
  page: ({ data, fields }) =>
    paged(
      select(data.contacts, fields, { businessId: is(({ businessId }) => businessId) }).map((contact) => ({
        ...contact,
        attachFiles: filesOf(data, CARDS, contact.id),
      })),
      fields,
    ),
  save({ data, user, fields }) {
    const { id, businessId, contactName, contactPhone, contactPosition, ext1, attacheFileIds } = fields
    const entry = { contactName: contactName!, contactPhone, contactPosition, ext1 }
    // A known id updates the contact, an unknown one is refused, and no id adds a new contact at
    // the top of the list.
    let contact = byId(data.contacts, id)
    if (contact) Object.assign(contact, entry)
    else if (id) return refuse('联系人已不存在')
    else {
      contact = {
        ...entry,
        id: 12_000 + data.contacts.length + Math.floor(Math.random() * 1e6),
        businessId: businessId!.split(',')[0]!,
        createBy: { id: user.id },
        createrName: user.userName,
        createDate: now(),
        isDel: 0,
      }
      data.contacts.unshift(contact)
    }
    // Has to follow both branches, since a new contact gets its id just above.
    bindFiles(data, attacheFileIds, contact.id)
    return done
  },
  delete({ data, fields: { id } }) {
    // Deleting an id that does not exist also reports done.
    data.contacts = data.contacts.filter((contact) => String(contact.id) !== id)
    return done
  },
}
