/*
 * Opens the older visit forms: a change that comes from the detail page, the second steps of
 * stored visits, and first steps without any parameters.
 */
import { examples } from '@/host/examples'
import {
  createCreditInspectTable,
  createDynamicInterviewRecord1,
  createDynamicInterviewRecord2,
  createInterviewRecord,
  createStaticInterviewRecord1,
  createStaticInterviewRecord2,
} from './pages'

export default examples(
  [createDynamicInterviewRecord1, { interviewId: 59026, operationType: 'visitedUpdate' }],
  [createDynamicInterviewRecord2, { interviewId: 59026 }],
  [createStaticInterviewRecord1, {}],
  [createStaticInterviewRecord2, { interviewId: 59001 }],
  [createCreditInspectTable, {}],
  [createInterviewRecord],
)
