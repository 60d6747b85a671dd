import type { SignIn } from '@/api/user'
import { createAnnouncements } from './announcements'
import { applicationWay, createApplications } from './applications'
import { createComments } from './comments'
import { createContacts } from './contacts'
import { createContractReviews, locationReviewWay, supplierReviewWay } from './contract-reviews'
import { creditWay } from './credit-ways'
import { createCredits } from './credits'
import { createFigures } from './customer-figures'
import { createCustomers } from './customers'
import { daysAgo } from './days'
import { createDictionary } from './dictionary'
import { createFiles } from './files'
import { createFinanceCredits, financeWay } from './finance-credits'
import { createGuarantees } from './guarantees'
import { createInventories, inventoryWay } from './inventories'
import { createInventoryTalks } from './inventory-talks'
import { investApplicationWay } from './invest-applications'
import { createInvestigations, investigationWay } from './investigations'
import { createVisitApplications, createVisitPlans, leaderVisitWay } from './itineraries'
import { createLogisticsContracts } from './logistics-contracts'
import { cloudQuotaWay, createLogisticsCredits, logisticsCreditWay } from './logistics-credits'
import {
  createLogisticsRecords,
  investReportWay,
  logisticsInvestWay,
  logisticsVisitWay,
  warehouseFormWay,
} from './logistics-records'
import { pastSteps } from './logs'
import { createMeetings, meetingWay } from './meetings'
import { createManagementMeetings } from './management-meetings'
import { createMessages, messagesAbout, readBy } from './messages'
import { createMonitors } from './monitors'
import { createOlderVisits } from './older-visits'
import { createOrganisation } from './organisation'
import { createCompanyViews, createOutsideCompanies } from './outside-companies'
import { createOutsideReports } from './outside-reports'
import { createColleagues, createPeople, userRecord, type Person } from './people'
import { createQuotaRecycles, quotaRecycleWay } from './quota-recycles'
import { createHeldMeetings, createMemos, createRiskSummaries, summaryWay } from './risk-controls'
import { createNews, createRiskEvents } from './risk-events'
import { createGoods } from './stock'
import { createScoreSheets, gradeWay } from './score-sheets'
import { createLogisticsMatters, createSupervisions } from './supervisions'
import { createSupplyChainCredits, supplyChainWay } from './supply-chain-credits'
import { createTemporaryLines, temporaryWay } from './temporary-lines'
import { createVisitTasks, taskWay } from './visit-tasks'
import { createVisits, visitWay } from './visits'
import { createWarehousePictures } from './warehouse-pictures'
import { createWarehouses } from './warehouses'

export { now, timeText } from './days'
export { userRecord, type Person } from './people'
export { privilegesOf } from './privileges'

export type Data = ReturnType<typeof createData>

/** All records of one server, related to each other. */
export function createData() {
  const organisation = createOrganisation()
  const people = createPeople(organisation)
  const customers = createCustomers(organisation.companies)
  const warehouses = createWarehouses(customers)
  const visits = createVisits(people, customers)
  const olderVisits = createOlderVisits(people, customers)
  const visitTasks = createVisitTasks(people, customers)
  const investigations = createInvestigations(people, customers)
  const credits = createCredits(people, customers, { visits, olderVisits }, investigations)
  const temporaryLines = createTemporaryLines(credits, customers, people)
  const quotaRecycles = createQuotaRecycles(credits, people)
  const logisticsCredits = createLogisticsCredits(people, customers, warehouses)
  const inventories = createInventories(people, customers, warehouses)
  const warehousePictures = createWarehousePictures(people, warehouses)
  const inventoryTalks = createInventoryTalks(inventories, people)
  const riskSummaries = createRiskSummaries(people, credits, logisticsCredits)
  const heldMeetings = createHeldMeetings(credits, logisticsCredits)
  const logisticsRecords = createLogisticsRecords(people, customers, warehouses, riskSummaries)
  const applications = createApplications(people)
  const contractReviews = createContractReviews(people, customers, warehouses)
  const financeCredits = createFinanceCredits(credits, warehouses, people, logisticsRecords)
  const supplyChainCredits = createSupplyChainCredits(people, customers)
  const scoreSheets = createScoreSheets(people, customers)
  const meetings = createMeetings(people, {
    credits,
    logisticsCredits,
    financeCredits,
    supplyChainCredits,
  })
  const { specialVisits, supervisions } = createSupervisions(people, customers)
  const visitPlans = createVisitPlans(people, customers, specialVisits)
  const visitApplications = createVisitApplications(people, customers, visitPlans)
  const logs = [
    ...pastSteps(creditWay, credits, people),
    ...pastSteps(temporaryWay, temporaryLines, people),
    ...pastSteps(quotaRecycleWay, quotaRecycles, people),
    ...pastSteps(logisticsCreditWay, logisticsCredits, people),
    ...pastSteps(investApplicationWay, logisticsRecords.investApplications, people),
    ...pastSteps(inventoryWay, inventories, people),
    ...pastSteps(financeWay, financeCredits, people),
    ...pastSteps(supplyChainWay, supplyChainCredits, people),
    ...pastSteps(gradeWay, scoreSheets, people),
  ]
  const managementMeetings = createManagementMeetings(organisation)
  const comments = createComments(people, customers, managementMeetings)
  const riskEvents = createRiskEvents(customers)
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
    colleagues: createColleagues(),
    customers,
    outsideCompanies: createOutsideCompanies(customers),
    outsideReports: createOutsideReports(customers),
    companyViews: createCompanyViews(people),
    credits,
    temporaryLines,
    quotaRecycles,
    guarantees: createGuarantees([...credits, ...logisticsCredits], customers, investigations),
    logisticsCredits,
    ...contractReviews,
    logisticsContracts: createLogisticsContracts(logisticsCredits),
    logs,
    comments,
    contacts: createContacts(people, customers),
    applications,
    warehouses,
    warehousePictures,
    goods: createGoods(warehouses, organisation.departments),
    monitors: createMonitors(people, customers),
    riskEvents,
    news: createNews(customers),
    visits,
    olderVisits,
    visitTasks,
    investigations,
    inventories,
    ...inventoryTalks,
    riskSummaries,
    heldMeetings,
    managementMeetings,
    memos: createMemos(heldMeetings, people),
    ...logisticsRecords,
    financeCredits,
    supplyChainCredits,
    scoreSheets,
    meetings,
    specialVisits,
    supervisions,
    visitPlans,
    visitApplications,
    logisticsMatters: createLogisticsMatters(people, inventories),
    ...createFigures(customers, credits, organisation),
    messages: createMessages(people, customers, riskEvents, [
      ...messagesAbout(creditWay, credits, people, logs),
      ...messagesAbout(temporaryWay, temporaryLines, people, logs),
      ...messagesAbout(quotaRecycleWay, quotaRecycles, people, logs),
      ...messagesAbout(logisticsCreditWay, logisticsCredits, people, logs),
      ...messagesAbout(supplierReviewWay, contractReviews.supplierReviews, people, []),
      ...messagesAbout(locationReviewWay, contractReviews.locationReviews, people, []),
      ...messagesAbout(cloudQuotaWay, logisticsCredits, people, []),
      ...messagesAbout(financeWay, financeCredits, people, []),
      ...messagesAbout(supplyChainWay, supplyChainCredits, people, []),
      ...messagesAbout(gradeWay, scoreSheets, people, []),
      ...messagesAbout(meetingWay, meetings, people, []),
      ...messagesAbout(summaryWay, riskSummaries, people, []),
      ...readBy(
        people,
        { busiType: 'pro_credit_risk_meeting', busiName: '风控会', operateName: '查阅风控会' },
        heldMeetings.slice(0, 2).map((meeting) => ({ ...meeting, title: meeting.theme })),
      ),
      ...readBy(
        people,
        { busiType: 'pro_management_meeting', busiName: '会议', operateName: '查阅会议' },
        managementMeetings.slice(0, 2),
      ),
      ...messagesAbout(applicationWay, applications, people, logs),
      ...messagesAbout(visitWay, visits, people, logs),
      ...messagesAbout(taskWay, visitTasks, people, logs),
      ...messagesAbout(leaderVisitWay, visitApplications, people, logs),
      ...messagesAbout(investigationWay, investigations, people, logs),
      ...messagesAbout(inventoryWay, inventories, people, logs),
      ...messagesAbout(logisticsInvestWay, logisticsRecords.logisticsInvests, people, logs),
      ...messagesAbout(investReportWay, logisticsRecords.investReports, people, logs),
      ...messagesAbout(investApplicationWay, logisticsRecords.investApplications, people, logs),
      ...messagesAbout(warehouseFormWay, logisticsRecords.warehouseForms, people, logs),
      ...messagesAbout(logisticsVisitWay, logisticsRecords.logisticsVisits, people, logs),
    ]),
    announcements: createAnnouncements(),
    files: createFiles(
      visits,
      investigations,
      { ...logisticsRecords, inventories, warehousePictures },
      comments,
      meetings,
    ),
    dictionary: createDictionary(),
    signIns,
    addSignIn,
    /** Who has read the files of a meeting, and when last; by the files' ids. */
    fileReaders: new Map<string, Map<number, string>>(),
    /** The photos that were shown in meetings, by their keys. */
    photos: new Map<string, File>(),
    /** Tokens that were signed out. */
    ended: new Set<string>(),
  }
}
