import type { Code, OperationResult } from '@/common/types'
import type { FieldRow } from '../field-rows'
import type { Option } from '../input/fields'

/** One of the choices of a decision, for instance "同意". */
export interface Choice {
  code: Code
  label: string
  /** The opinion that is sent if the user has written none. */
  opinion: string
  /** Sends the record back to an earlier step, which the user has to choose. */
  node?: boolean
  /** The name in the confirmation, if it differs from the label. */
  words?: string
}

/** The decision of the user. */
export interface Decision {
  choice: Choice
  /** The step that the record is sent back to; empty if it isn't. */
  node: Code
  /** The user's text, or else the `opinion` of the choice. */
  opinion: string
}

/** The customer that a decision is about, and the amount. */
export interface Subject {
  name: string
  amount: string
  unit: string
  facts?: FieldRow<object>[]
}

/**
 * "changed": the page shows the new version, which the user has to check. "moved": the record is at another step, so there is
 * nothing left to decide here. `undefined`: it is as before, or didn't load.
 */
export type Refreshed = 'changed' | 'moved' | undefined

/** An approval step, at which the user decides about a record. `<DecisionForm>` is its page. */
export interface DecisionStep {
  title: string
  /** The record, as in "credit 12": only one decision about it is sent at a time. */
  record: string
  subject: Subject
  /** Title above the choices, in place of the usual one. */
  heading?: string
  choices: Choice[]
  /** The code of the preselected choice; by default there is none. */
  start?: Code
  /** Loads the earlier steps. Needed if a choice has a `node`. */
  nodes?(): Promise<Option[]>
  /** Message if the user has chosen no earlier step, in place of the usual one. */
  noNode?: string
  opinion?: {
    max?: number
    rows?: number
    placeholder?: string
    /** Makes the opinion required: the message if it is missing. */
    required?: string
  }
  /** Returns what is wrong, as a text for the user. Runs before the confirmation. */
  check?(decision: Decision): string | false | undefined
  /** The question before the decision is sent, in place of the usual one. An empty text sends it without a question. */
  confirm?(decision: Decision): string | undefined
  /** Sends the decision. Returns `undefined` if it has sent nothing, because data that it needs didn't load. */
  post(decision: Decision): Promise<OperationResult | undefined>
  /** Fire the record's `…Changed()` event here. Runs after success, after a refusal, and when no answer came. */
  changed(decision: Decision): void
  /** Loads the record again after a refusal, and returns what has become of it. See `useDecided`. */
  refresh?(): Promise<Refreshed>
  /** The toast after success, in place of the usual one. */
  done?: string
  /** Runs after success, for instance to open another page. The decision's own page closes in any case. */
  leave?(): void
}
