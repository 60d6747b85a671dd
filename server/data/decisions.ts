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
import type { Reviewable, Workflow } from './workflows'

/**
 * Logs and messages of all sample records that have a workflow. **Add new workflows here.** With `logged`, the steps
 * that a record has passed appear in its log. With `told`, the people who took them also find the record among their
 * finished to-dos.
 */
export function decisionsAbout(records: Records) {
  const { people } = records
  function kind<Row extends Reviewable>(workflow: Workflow<Row>, rows: Row[], past?: 'logged' | 'told') {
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
