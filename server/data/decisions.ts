import { applicationWorkflow } from './applications'
import { locationReviewWorkflow, supplierReviewWorkflow } from './contract-reviews'
import { creditWorkflow } from './credit-workflows'
import { financeWorkflow } from './finance-credits'
import { inventoryWorkflow } from './inventories'
import { investApplicationWorkflow } from './invest-applications'
import { investigationWorkflow } from './investigations'
import { leaderVisitWorkflow } from './itineraries'
import { cloudQuotaWorkflow, logisticsCreditWorkflow } from './logistics-credits'
import {
  investReportWorkflow,
  logisticsInvestWorkflow,
  logisticsVisitWorkflow,
  warehouseFormWorkflow,
} from './logistics-records'
import { pastSteps } from './logs'
import { meetingWorkflow } from './meetings'
import { messagesAbout } from './messages'
import { quotaRecycleWorkflow } from './quota-recycles'
import { summaryWorkflow } from './risk-controls'
import { gradeWorkflow } from './score-sheets'
import { supplyChainWorkflow } from './supply-chain-credits'
import { temporaryWorkflow } from './temporary-lines'
import { taskWorkflow } from './visit-tasks'
import { visitWorkflow } from './visits'
import type { Records } from './records'
import type { Decided, Workflow } from './workflows'

/**
 * The kinds that people decide about, each by its way. The steps behind its records may be `logged`, or also `told`:
 * then who took them finds them among what he has read.
 */
export function decisionsAbout(records: Records) {
  const { people } = records
  function kind<Row extends Decided>(workflow: Workflow<Row>, rows: Row[], past?: 'logged' | 'told') {
    const logs = past ? pastSteps(workflow, rows, people) : []
    return { logs, messages: messagesAbout(workflow, rows, people, past === 'told' ? logs : []) }
  }
  return [
    kind(creditWorkflow, records.credits, 'told'),
    kind(temporaryWorkflow, records.temporaryLines, 'told'),
    kind(quotaRecycleWorkflow, records.quotaRecycles, 'told'),
    kind(logisticsCreditWorkflow, records.logisticsCredits, 'told'),
    kind(supplierReviewWorkflow, records.supplierReviews),
    kind(locationReviewWorkflow, records.locationReviews),
    kind(cloudQuotaWorkflow, records.logisticsCredits),
    kind(financeWorkflow, records.financeCredits, 'logged'),
    kind(supplyChainWorkflow, records.supplyChainCredits, 'logged'),
    kind(gradeWorkflow, records.scoreSheets, 'logged'),
    kind(meetingWorkflow, records.meetings),
    kind(summaryWorkflow, records.riskSummaries),
    kind(applicationWorkflow, records.applications),
    kind(visitWorkflow, records.visits),
    kind(taskWorkflow, records.visitTasks),
    kind(leaderVisitWorkflow, records.visitApplications),
    kind(investigationWorkflow, records.investigations),
    kind(inventoryWorkflow, records.inventories, 'told'),
    kind(logisticsInvestWorkflow, records.logisticsInvests),
    kind(investReportWorkflow, records.investReports),
    kind(investApplicationWorkflow, records.investApplications, 'told'),
    kind(warehouseFormWorkflow, records.warehouseForms),
    kind(logisticsVisitWorkflow, records.logisticsVisits),
  ]
}
