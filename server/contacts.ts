import { timeText } from './data'
import { attachments } from './file'
import { byId, done, isAbout, paged, refuse, type Operations } from './operation'

/** Pictures of business cards are filed under this type. */
const CARDS = 'pro_contacts'

export const contacts: Operations = {
  page: (ask) =>
    paged(
      ask.data.contacts
        .filter(({ businessId }) => isAbout(businessId, ask.fields.businessId))
        .map((contact) => ({
          ...contact,
          attachFiles: attachments({ ...ask, fields: { busiType: CARDS, busiId: String(contact.id) } }),
        })),
      ask.fields,
    ),
  save({ data, user, fields }) {
    const { id, businessId, contactName, contactPhone, contactPosition, ext1, attacheFileIds } = fields
    const entry = { contactName: contactName!, contactPhone, contactPosition, ext1 }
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
        createDate: timeText(new Date()),
        isDel: 0,
      }
      data.contacts.unshift(contact)
    }
    for (const fileId of attacheFileIds!.split(',')) {
      const card = byId(data.files, fileId)
      if (card) card.busiId = String(contact.id)
    }
    return done
  },
  delete({ data, fields: { id } }) {
    data.contacts = data.contacts.filter((contact) => String(contact.id) !== id)
    return done
  },
}
