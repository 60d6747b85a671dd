/*
 * Lists the overdue pages as examples, all opened as 'boss'. The navigation, the totals and the
 * summaries need no parameters, the two details pages share one department's report, and the daily
 * pages below the summary get the ids of a sample unit or detail.
 */
import { examples } from '@/host/examples'
import { getMonth, yesterday } from '@/common/dates'
import {
  advancePaymentDetails,
  advancePaymentSummary,
  overdueMain,
  overdueNavigation,
  receivablesDailyCircumstances,
  receivablesDailyDetails,
  receivablesDailySummary,
  receivablesDetails,
  receivablesSummary,
  sixtyDaysInventory,
  thirtyDaysEstimate,
  thirtyDaysSendGoods,
} from './pages'

/**
 * Both details pages take the same parameters; `reportName` ends up in their title, and
 * `reportDate` sets the month they start with.
 */
const ofReport = { depId: 1001, reportName: '钢结构一部逾期报表', reportDate: getMonth(-1) }

export default examples(
  [overdueNavigation, {}, 'boss'],
  [overdueMain, {}, 'boss'],
  [receivablesSummary, {}, 'boss'],
  [advancePaymentSummary, {}, 'boss'],
  [receivablesDetails, ofReport, 'boss'],
  [advancePaymentDetails, ofReport, 'boss'],
  [sixtyDaysInventory, {}, 'boss'],
  [thirtyDaysSendGoods, {}, 'boss'],
  [thirtyDaysEstimate, {}, 'boss'],
  [receivablesDailySummary, {}, 'boss'],
  [receivablesDailyDetails, { officeId: 1, companyId: 101, reportDate: yesterday() }, 'boss'],
  [receivablesDailyCircumstances, { detailId: 1 }, 'boss'],
)
