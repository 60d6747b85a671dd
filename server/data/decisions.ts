/*
 * Gathers the starting logs and to-do messages for the sample records, one workflow at a time.
 * Each call of `kind` pairs a workflow with its rows, first obtains the logs of past steps if they
 * are wanted, and then the messages, which may build on those logs. The result keeps one pair of
 * logs and messages for each call, in the order of the list; nothing is merged here.
 */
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
 * Logs and messages about all sample records that have a workflow. **Add new workflows here.** People who may take the
 * current step of a record always find it among their to-dos. With 'log', the steps that it has passed appear in its log;
 * with 'log and to-dos', the people who took them also find it among their finished to-dos.
 */
export function decisionsAbout(records: Records) {
  const { people } = records
  // The type parameter ties both arguments together, so passing the rows of one kind with the
  // workflow of another fails to compile if their types don't fit.
  function kind<Row extends Reviewable>(
    workflow: Workflow<Row>,
    rows: Row[],
    past?: 'log' | 'log and to-dos',
  ) {
    // Without `past` the logs stay empty, and the record contributes messages alone.
    const logs = past ? pastSteps(workflow, rows, people) : []
    // With 'log' the logs are returned but withheld from `messagesAbout`, which receives an empty
    // array instead. With 'log and to-dos' the same array serves both purposes, so the logs have
    // to be made first.
    return { logs, messages: messagesAbout(workflow, rows, people, past === 'log and to-dos' ? logs : []) }
  }
  // `logisticsCredits` appears twice because two workflows run on the same rows. Just the first of
  // them asks for past steps; the second adds messages without logs.
  return [
    kind(creditWorkflow, records.credits, 'log and to-dos'),
    kind(temporaryWorkflow, records.temporaryLines, 'log and to-dos'),
    kind(quotaRecycleWorkflow, records.quotaRecycles, 'log and to-dos'),
    kind(logisticsCreditWorkflow, records.logisticsCredits, 'log and to-dos'),
    kind(supplierReviewWorkflow, records.supplierReviews),
    kind(locationReviewWorkflow, records.locationReviews),
    kind(cloudQuotaWorkflow, records.logisticsCredits),
    kind(financeWorkflow, records.financeCredits, 'log'),
    kind(supplyChainWorkflow, records.supplyChainCredits, 'log'),
    kind(gradeWorkflow, records.scoreSheets, 'log'),
    kind(meetingWorkflow, records.meetings),
    kind(summaryWorkflow, records.riskSummaries),
    kind(applicationWorkflow, records.applications),
    kind(visitWorkflow, records.visits),
    kind(taskWorkflow, records.visitTasks),
    kind(leaderVisitWorkflow, records.visitApplications),
    kind(investigationWorkflow, records.investigations),
    kind(inventoryWorkflow, records.inventories, 'log and to-dos'),
    kind(logisticsInvestWorkflow, records.logisticsInvests),
    kind(investReportWorkflow, records.investReports),
    kind(investApplicationWorkflow, records.investApplications, 'log and to-dos'),
    kind(warehouseFormWorkflow, records.warehouseForms),
    kind(logisticsVisitWorkflow, records.logisticsVisits),
  ]
}
