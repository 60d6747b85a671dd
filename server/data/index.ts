import type { SignIn } from '@/api/user'
import { formatDate } from '@/common/dates'
import { createCustomers } from './customers'
import { createDictionary } from './dictionary'
import { createOrganisation } from './organisation'
import { createPeople, userRecord, type Person } from './people'

export { userRecord, type Person } from './people'
export { privilegesOf } from './privileges'

export type Data = ReturnType<typeof createData>

/** All records of one server, related to each other. */
export function createData() {
  const organisation = createOrganisation()
  const people = createPeople(organisation)
  const signIns: SignIn[] = []

  /** The latest stands first. */
  function addSignIn(person: Person, date: Date, loginType: string) {
    const createDate = `${formatDate(date, 'yyyy-MM-dd HH:mm')}:00`
    signIns.unshift({ id: signIns.length + 1, createBy: userRecord(person), createDate, loginType })
  }
  for (let daysAgo = 60; daysAgo > 0; daysAgo--) {
    people.forEach((person, index) => {
      // Some come every day, others now and then.
      if ((daysAgo * 7 + index * 5) % (2 + (index % 5))) return
      const date = new Date()
      date.setDate(date.getDate() - daysAgo)
      date.setHours(8 + (index % 9), (daysAgo * 13 + index * 7) % 60)
      addSignIn(person, date, index % 4 ? '1' : '2')
    })
  }
  signIns.sort((a, b) => b.createDate.localeCompare(a.createDate))

  return {
    ...organisation,
    people,
    customers: createCustomers(organisation.companies),
    dictionary: createDictionary(),
    signIns,
    addSignIn,
    /** Tokens that were signed out. */
    ended: new Set<string>(),
  }
}
