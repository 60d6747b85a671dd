import type { SignIn } from '@/api/user'
import { createAnnouncements } from './announcements'
import { createCredits, createLogisticsCredits } from './credits'
import { createCustomers } from './customers'
import { daysAgo } from './days'
import { createDictionary } from './dictionary'
import { createFiles } from './files'
import { createInventories } from './inventories'
import { createMessages } from './messages'
import { createOrganisation } from './organisation'
import { createPeople, userRecord, type Person } from './people'

import { createVisits } from './visits'

export { timeText } from './days'
export { userRecord, type Person } from './people'
export { privilegesOf } from './privileges'

export type Data = ReturnType<typeof createData>

/** All records of one server, related to each other. */
export function createData() {
  const organisation = createOrganisation()
  const people = createPeople(organisation)
  const customers = createCustomers(organisation.companies)
  const signIns: SignIn[] = []

  /** The latest stands first. */
  function addSignIn(person: Person, createDate: string, loginType: string) {
    signIns.unshift({ id: signIns.length + 1, createBy: userRecord(person), createDate, loginType })
  }
  for (let days = 60; days > 0; days--) {
    people.forEach((person, index) => {
      // Some come every day, others now and then.
      if ((days * 7 + index * 5) % (2 + (index % 5))) return
      addSignIn(person, daysAgo(days, 8 + (index % 9), (days * 13 + index * 7) % 60), index % 4 ? '1' : '2')
    })
  }
  signIns.sort((a, b) => b.createDate.localeCompare(a.createDate))

  return {
    ...organisation,
    people,
    customers,
    credits: createCredits(people, customers, organisation.departments),
    logisticsCredits: createLogisticsCredits(people, customers, organisation.departments),
    visits: createVisits(people, customers),
    inventories: createInventories(people, customers),
    messages: createMessages(people, customers),
    announcements: createAnnouncements(),
    files: createFiles(),
    dictionary: createDictionary(),
    signIns,
    addSignIn,
    /** Tokens that were signed out. */
    ended: new Set<string>(),
  }
}
