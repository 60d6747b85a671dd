import type { Code, OperationResult } from '@/common/types'
import type { FieldRow } from '../field-rows'
import type { Option } from '../input/fields'

/** One way to decide. */
export interface Choice {
  code: Code
  label: string
  /** What is sent when the user has written nothing. */
  opinion: string
  /** The record goes back to an earlier step, which has to be picked. */
  node?: boolean
  /** How the confirmation names it, if not by its label. */
  words?: string
}

/** What the user has decided. */
export interface Decision {
  choice: Choice
  /** The step that the record goes back to. */
  node: Code
  /** As written, or the choice's own. */
  opinion: string
}

/** Whom a decision is about, and how much. */
export interface Subject {
  name: string
  amount: string
  unit: string
  facts?: FieldRow<object>[]
}

/** A step at which a person decides about a record. `<DecisionForm>` is its page. */
export interface DecisionStep {
  title: string
  /** Names the record among all, as in "credit 12": only one decision about it goes out at a time. */
  record: string
  subject: Subject
  /** Stands above the choices, if not the usual words. */
  heading?: string
  choices: Choice[]
  /** The code that is chosen at first; without it none is. */
  start?: Code
  /** The earlier steps; needed when a choice has a node. */
  nodes?(): Promise<Option[]>
  /** Says that none was picked, if not in the usual words. */
  noNode?: string
  opinion?: {
    max?: number
    rows?: number
    placeholder?: string
    /** Says that it is missing; without it none is needed. */
    required?: string
  }
  /** What is wrong, in words for the user; asked before the confirmation. */
  check?(decision: Decision): string | false | undefined
  /** The question before the decision goes out, if not the usual one; an empty one isn't asked. */
  confirm?(decision: Decision): string | undefined
  /** `undefined` where something that belongs to it didn't come, so that nothing was sent. */
  post(decision: Decision): Promise<OperationResult | undefined>
  /** Tells those who show the record, so that they load it again, whatever became of the decision. */
  changed(decision: Decision): void
  /** Brings the record up to date after a refusal; true when the user has to look at it again. See `useDecided`. */
  refresh?(): Promise<boolean>
  /** Says that it was taken, if not in the usual words. */
  done?: string
  /** Where the user goes then; as a rule back to what led here. */
  leave?(): void
}
