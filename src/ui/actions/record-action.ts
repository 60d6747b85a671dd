import type { OperationResult } from '@/common/types'

/** An action of the user on a record: a button in its row of a list or at the bottom of its page. */
export type RecordAction<Item> = ActionButton<Item> & (OpenAction<Item> | ChangeAction<Item>)

interface ActionButton<Item> {
  title: string
  /** Shows the button only if this returns true. */
  when?(item: Item): boolean
  /** Draws it as the primary button of the page. */
  primary?: boolean
  /** Returns why the action isn't possible now, as a text for the user. */
  problem?(item: Item): string | false | undefined | Promise<string | false | undefined>
}

/** Opens a page and changes nothing itself. */
interface OpenAction<Item> {
  open(item: Item): unknown
  /**
   * The record that the opened page changes: "visit 12". Needed if no other action names it; the page below then reloads it.
   */
  record?(item: Item): string
}

interface ChangeAction<Item> {
  open?: undefined
  /** The record, as in "visit 12". **Forms of the record must use the same name**: it prevents two changes at once. */
  record(item: Item): string
  /** The question to confirm. Without it the only choice runs at once. */
  ask?: { title?: string; text?: string }
  /** The buttons of the question, in this order. A plain text is a button that does nothing: "取消". */
  choices: (string | ActionChoice<Item>)[]
}

export interface ActionChoice<Item> {
  title: string
  /** Asks the user for a reason. With `missing` the reason is required; the text is shown if it is empty. */
  reason?: { title?: string; text?: string; placeholder: string; buttons?: string[]; missing?: string }
  send(item: Item, reason: string): Promise<OperationResult>
  /** Text of the waiting dialog. */
  wait?: string
  /** The message after success; by default the server's. */
  done?: string
  /** Shows the message in a dialog that the user has to close, not in a toast. */
  mustRead?: boolean
  /**
   * Fire the record's `…Changed()` event here. Also runs after a refusal (`done` is false): another user may have changed
   * it.
   */
  changed?(item: Item, done: boolean): void
}

export const mayDo = <Item>(actions: readonly RecordAction<Item>[] | undefined, item: Item) =>
  (actions ?? []).filter(({ when }) => !when || when(item))

/** Name of the record that the actions change: "visit 12". */
export const changedBy = <Item>(actions: readonly RecordAction<Item>[], item: Item) =>
  actions.find(({ record }) => record)?.record?.(item)
