import type { ApprovalLogEntry, SignIn } from '@/api/user'
import { createAnnouncements } from './announcements'
import { createComments } from './comments'
import { createContacts } from './contacts'
import { createCredits, createLogisticsCredits } from './credits'
import { createApplications } from './customer-register'
import { createCustomers } from './customers'
import { daysAgo } from './days'
import { createDictionary } from './dictionary'
import { createFiles } from './files'
import { createInventories } from './inventories'
import { createMessages } from './messages'
import { createOrganisation } from './organisation'
import { createCompanyViews, createOutsideCompanies } from './outside-companies'
import { createPeople, userRecord, type Person } from './people'
import { createSteelSheets } from './steel-sheets'
import { createTemporaryLines } from './temporary-lines'
import { createVisits } from './visits'
import { createWarehouses } from './warehouses'

export { timeText } from './days'
export { userRecord, type Person } from './people'
export { privilegesOf } from './privileges'

export type Data = ReturnType<typeof createData>

/** All records of one server, related to each other. */
export function createData() {
  const organisation = createOrganisation()
  const people = createPeople(organisation)
  const customers = createCustomers(organisation.companies)
  const credits = createCredits(people, customers, organisation.departments)
  const temporaryLines = createTemporaryLines(credits, customers, people)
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
    outsideCompanies: createOutsideCompanies(customers),
    companyViews: createCompanyViews(people),
    credits,
    temporaryLines,
    creditLogs: temporaryLines.map(
      ({ id: busiId, createDate, remarks }): ApprovalLogEntry & { busiId: number } => ({
        busiId,
        createBy: userRecord(people[0]!),
        createDate,
        operateName: '提交申请',
        logDesc: remarks,
      }),
    ),
    logisticsCredits: createLogisticsCredits(people, customers, organisation.departments),
    comments: createComments(people, customers),
    contacts: createContacts(people, customers),
    applications: createApplications(),
    warehouses: createWarehouses(customers),
    /** Customers under risk monitoring. */
    monitored: new Set(['501', '503']),
    visits: createVisits(people, customers),
    inventories: createInventories(people, customers),
    messages: createMessages(people, customers, credits, temporaryLines),
    announcements: createAnnouncements(),
    steelSheets: createSteelSheets(),
    files: createFiles(),
    dictionary: createDictionary(),
    signIns,
    addSignIn,
    /** Tokens that were signed out. */
    ended: new Set<string>(),
  }
}
