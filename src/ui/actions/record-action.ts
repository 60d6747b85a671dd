import type { OperationResult } from '@/common/types'

/** Something that the user can do with a record, from its row in a list or from the foot of its page. */
export type RecordAction<Item> = Offer<Item> & (Way<Item> | Change<Item>)

interface Offer<Item> {
  title: string
  /** Without it everybody may, at any time. */
  when?(item: Item): boolean
  /** The one that the page is there for. */
  primary?: boolean
  /** What hinders it, in words for the user. */
  problem?(item: Item): string | false | undefined | Promise<string | false | undefined>
}

/** Leads to a page, and changes nothing by itself. */
interface Way<Item> {
  open(item: Item): unknown
  /** Names what that page changes, where no other action does: its buttons then load it again. */
  record?(item: Item): string
}

interface Change<Item> {
  open?: undefined
  /** Names the record among all, as in "visit 12", the same as its forms do: one change at a time goes out for it. */
  record(item: Item): string
  /** The question before it. Without one the only choice is made at once. */
  ask?: { title?: string; text?: string }
  /** The buttons of the question in their order. A text alone, say "取消", does nothing. */
  choices: (string | ActionChoice<Item>)[]
}

export interface ActionChoice<Item> {
  title: string
  /** Asks why. `missing` says that it has to be answered. */
  reason?: { title?: string; text?: string; placeholder: string; buttons?: string[]; missing?: string }
  send(item: Item, reason: string): Promise<OperationResult>
  /** The text of the waiting dialog. */
  wait?: string
  /** Says that it was done; as a rule the server's own words. */
  done?: string
  /** Its words have to be read before the page goes on. Otherwise they show in passing. */
  mustRead?: boolean
  /** Tells the pages that show the record, also after a refusal (`done` is false): somebody else may have changed it. */
  changed?(item: Item, done: boolean): void
}

export const mayDo = <Item>(actions: readonly RecordAction<Item>[] | undefined, item: Item) =>
  (actions ?? []).filter(({ when }) => !when || when(item))

/** The record that actions would change. */
export const changedBy = <Item>(actions: readonly RecordAction<Item>[], item: Item) =>
  actions.find(({ record }) => record)?.record?.(item)
