import { applicationWay } from './applications'
import { locationReviewWay, supplierReviewWay } from './contract-reviews'
import { creditWay } from './credit-ways'
import { financeWay } from './finance-credits'
import { inventoryWay } from './inventories'
import { investApplicationWay } from './invest-applications'
import { investigationWay } from './investigations'
import { leaderVisitWay } from './itineraries'
import { cloudQuotaWay, logisticsCreditWay } from './logistics-credits'
import { investReportWay, logisticsInvestWay, logisticsVisitWay, warehouseFormWay } from './logistics-records'
import { pastSteps } from './logs'
import { meetingWay } from './meetings'
import { messagesAbout } from './messages'
import { quotaRecycleWay } from './quota-recycles'
import { summaryWay } from './risk-controls'
import { gradeWay } from './score-sheets'
import { supplyChainWay } from './supply-chain-credits'
import { temporaryWay } from './temporary-lines'
import { taskWay } from './visit-tasks'
import { visitWay } from './visits'
import type { Records } from './records'
import type { Decided, Way } from './ways'

/**
 * The kinds that people decide about, each by its way. The steps behind its records may be `logged`, or also `told`:
 * then who took them finds them among what he has read.
 */
export function decisionsAbout(records: Records) {
  const { people } = records
  function kind<Row extends Decided>(way: Way<Row>, rows: Row[], past?: 'logged' | 'told') {
    const logs = past ? pastSteps(way, rows, people) : []
    return { logs, messages: messagesAbout(way, rows, people, past === 'told' ? logs : []) }
  }
  return [
    kind(creditWay, records.credits, 'told'),
    kind(temporaryWay, records.temporaryLines, 'told'),
    kind(quotaRecycleWay, records.quotaRecycles, 'told'),
    kind(logisticsCreditWay, records.logisticsCredits, 'told'),
    kind(supplierReviewWay, records.supplierReviews),
    kind(locationReviewWay, records.locationReviews),
    kind(cloudQuotaWay, records.logisticsCredits),
    kind(financeWay, records.financeCredits, 'logged'),
    kind(supplyChainWay, records.supplyChainCredits, 'logged'),
    kind(gradeWay, records.scoreSheets, 'logged'),
    kind(meetingWay, records.meetings),
    kind(summaryWay, records.riskSummaries),
    kind(applicationWay, records.applications),
    kind(visitWay, records.visits),
    kind(taskWay, records.visitTasks),
    kind(leaderVisitWay, records.visitApplications),
    kind(investigationWay, records.investigations),
    kind(inventoryWay, records.inventories, 'told'),
    kind(logisticsInvestWay, records.logisticsInvests),
    kind(investReportWay, records.investReports),
    kind(investApplicationWay, records.investApplications, 'told'),
    kind(warehouseFormWay, records.warehouseForms),
    kind(logisticsVisitWay, records.logisticsVisits),
  ]
}
