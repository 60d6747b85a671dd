/*
 * Declares the pages of the older visit forms. Several addresses share one source file and differ
 * in their `setting`: three first steps use the head, two second steps the texts. A first step is
 * keyed by visit and customer because it can also start a new visit; a second step needs a stored
 * visit and is keyed by that alone.
 */
import { formKey, page } from '@/host/pages'
import type { Id } from '@/common/types'

/**
 * First step of the older visit form. `operationType` is "visitedUpdate" if the detail page has opened it for a change.
 */
const head = (address: string, setting: string) =>
  page<{ interviewId?: Id; customerId?: Id; customerName?: string; operationType?: string }>(address, {
    key: formKey('interviewId', 'customerId'),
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
/**
 * This kind has a first step only; `texts` declares no page with the setting "inspect".
 */
export const createCreditInspectTable = head(
  'interview/create-credit-inspect-table/create-credit-inspect-table',
  'inspect',
)

/** Second step: the result of the visit. */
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

/**
 * The folder in the address isn't the one that holds the code, so `file` has to name it.
 */
export const createInterviewRecord = page('interview/create-interview-record/create-interview-record', {
  file: 'interview/older-visit/create-interview-record',
})
