/*
 * Builds the whole set of sample data in one call and returns it as a single object. Kinds that
 * others take as input are created first and kept in constants. The remaining kinds are created
 * directly inside the returned object. Records refer to each other by the ids given out on the
 * way, so all of them have to come from the same call.
 */
import { createAnnouncements } from './announcements'
import { createApplications } from './applications'
import { createComments } from './comments'
import { createContacts } from './contacts'
import { createContractReviews } from './contract-reviews'
import { createCredits } from './credits'
import { createFigures } from './customer-figures'
import { createCustomers } from './customers'
import { createFinanceCredits } from './finance-credits'
import { createGuarantees } from './guarantees'
import { createInventories } from './inventories'
import { createInventoryTalks } from './inventory-talks'
import { createInvestigations } from './investigations'
import { createVisitApplications, createVisitPlans } from './itineraries'
import { createLogisticsContracts } from './logistics-contracts'
import { createLogisticsCredits } from './logistics-credits'
import { createLogisticsRecords } from './logistics-records'
import { createMeetings } from './meetings'
import { createManagementMeetings } from './management-meetings'
import { createMonitors } from './monitors'
import { createOlderVisits } from './older-visits'
import { createOrganisation } from './organisation'
import { createCompanyViews, createOutsideCompanies } from './outside-companies'
import { createOutsideReports } from './outside-reports'
import { createColleagues, createPeople } from './people'
import { createQuotaRecycles } from './quota-recycles'
import { createHeldMeetings, createMemos, createRiskSummaries } from './risk-controls'
import { createNews, createRiskEvents } from './risk-events'
import { createGoods } from './stock'
import { createScoreSheets } from './score-sheets'
import { createLogisticsMatters, createSupervisions } from './supervisions'
import { createSupplyChainCredits } from './supply-chain-credits'
import { createTemporaryLines } from './temporary-lines'
import { createVisitTasks } from './visit-tasks'
import { createVisits } from './visits'
import { createWarehousePictures } from './warehouse-pictures'
import { createWarehouses } from './warehouses'

/**
 * Derived from the returned object, so a new key there becomes part of this type without further
 * work.
 */
export type Records = ReturnType<typeof createRecords>

/** Creates the sample records of all kinds. A kind that others refer to comes before them. */
export function createRecords() {
  const organisation = createOrganisation()
  // People get the ids of their units from the organisation, and almost every later kind takes its
  // authors or readers from this list.
  const people = createPeople(organisation)
  const customers = createCustomers(organisation.companies)
  // Needs the customers, and is itself an input for the logistics credits, inventories, logistics
  // records and finance credits below.
  const warehouses = createWarehouses(customers)
  const visits = createVisits(people, customers)
  const olderVisits = createOlderVisits(people, customers)
  const investigations = createInvestigations(people, customers)
  // Takes both kinds of visits and the investigations, so those three have to stand above it.
  const credits = createCredits(people, customers, { visits, olderVisits }, investigations)
  const logisticsCredits = createLogisticsCredits(people, customers, warehouses)
  const inventories = createInventories(people, customers, warehouses)
  // Covers trade and logistics credits alike, which is why it waits for both. The logistics
  // records below take these summaries in turn.
  const riskSummaries = createRiskSummaries(people, credits, logisticsCredits)
  const heldMeetings = createHeldMeetings(credits, logisticsCredits)
  const logisticsRecords = createLogisticsRecords(people, customers, warehouses, riskSummaries)
  // The end of the longest chain: credits lead to risk summaries, these to logistics records, and
  // those to finance credits. Moving any of them up would read a constant before it is set.
  const financeCredits = createFinanceCredits(credits, warehouses, people, logisticsRecords)
  const supplyChainCredits = createSupplyChainCredits(people, customers)
  // One call returns both kinds. The special visits are needed right away for the visit plans.
  const { specialVisits, supervisions } = createSupervisions(people, customers)
  const visitPlans = createVisitPlans(people, customers, specialVisits)
  // Kept in a constant because the comments are created from it as well.
  const managementMeetings = createManagementMeetings(organisation)

  // The entries that are created in here read only the constants above and not each other, so
  // their order is free. Some calls return several kinds at once and are spread, which makes their
  // keys part of the top level. A key that appears twice would keep just the later value, so names
  // must differ across the spread objects too.
  return {
    ...organisation,
    people,
    customers,
    warehouses,
    visits,
    olderVisits,
    investigations,
    credits,
    logisticsCredits,
    inventories,
    riskSummaries,
    heldMeetings,
    ...logisticsRecords,
    financeCredits,
    supplyChainCredits,
    specialVisits,
    supervisions,
    visitPlans,
    managementMeetings,

    announcements: createAnnouncements(),
    applications: createApplications(people),
    colleagues: createColleagues(),
    comments: createComments(people, customers, managementMeetings),
    companyViews: createCompanyViews(people),
    contacts: createContacts(people, customers),
    ...createContractReviews(people, customers, warehouses),
    ...createFigures(customers, credits, organisation),
    goods: createGoods(warehouses, organisation.departments),
    guarantees: createGuarantees([...credits, ...logisticsCredits], customers, investigations),
    ...createInventoryTalks(inventories, people),
    logisticsContracts: createLogisticsContracts(logisticsCredits),
    logisticsMatters: createLogisticsMatters(people, inventories),
    meetings: createMeetings(people, { credits, logisticsCredits, financeCredits, supplyChainCredits }),
    memos: createMemos(heldMeetings, people),
    monitors: createMonitors(people, customers),
    news: createNews(customers),
    outsideCompanies: createOutsideCompanies(customers),
    outsideReports: createOutsideReports(customers),
    quotaRecycles: createQuotaRecycles(credits, people),
    riskEvents: createRiskEvents(customers),
    scoreSheets: createScoreSheets(people, customers),
    temporaryLines: createTemporaryLines(credits, customers, people),
    visitApplications: createVisitApplications(people, customers, visitPlans),
    visitTasks: createVisitTasks(people, customers),
    warehousePictures: createWarehousePictures(people, warehouses),
  }
}
