import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** The head of a visit in the older form; with `operationType` "visitedUpdate" it is changed from its detail. */
const head = (address: string, setting: string) =>
  page<{ interviewId?: Id; customerId?: Id; customerName?: string; operationType?: string }>(address, {
    key: ['interviewId', 'customerId'],
    file: 'interview/older-visit/older-visit-head',
    setting,
  })
export const createDynamicInterviewRecord1 = head(
  'interview/create-dynamic-interview-record/create-dynamic-interview-record-1',
  'dynamic',
)
export const createStaticInterviewRecord1 = head(
  'interview/create-static-interview-record/create-static-interview-record-1',
  'static',
)
export const createCreditInspectTable = head(
  'interview/create-credit-inspect-table/create-credit-inspect-table',
  'inspect',
)

/** What came of it. */
const texts = (address: string, setting: string) =>
  page<{ interviewId: Id; operationType?: string }>(address, {
    key: ['interviewId'],
    file: 'interview/older-visit/older-visit-texts',
    setting,
  })
export const createDynamicInterviewRecord2 = texts(
  'interview/create-dynamic-interview-record/create-dynamic-interview-record-2',
  'dynamic',
)
export const createStaticInterviewRecord2 = texts(
  'interview/create-static-interview-record/create-static-interview-record-2',
  'static',
)

export const createInterviewRecord = page('interview/create-interview-record/create-interview-record', {
  file: 'interview/older-visit/create-interview-record',
})
