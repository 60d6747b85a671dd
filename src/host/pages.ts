/** Extras of a page that takes none. */
export type NoExtras = { [name: string]: never }

/**
 * Declaration of a page. `Extras` are its parameters. `Events` are sent to it by other pages, and `Answers` by the page
 * to the window that opened it; both are listed as `{ truckChanged: { id: Id } }`.
 */
export interface Page<
  Extras extends object = object,
  Events extends object = object,
  Answers extends object = object,
> {
  /** `credit/credit-detail`: the page is the file `src/module/credit/credit-detail.vue`. */
  readonly address: string
  /** The window's id; by default the last part of the address. */
  readonly id: string
  /**
   * The extras that say what the page shows, as a rule the record's id: `['truckId']`. If the id is inside another
   * extra, a function that returns it. By default all extras.
   */
  readonly key?: readonly string[] | ((extras: never) => unknown)
  /** The component's path below `src/module`, if it isn't the address: several pages may share a component. */
  readonly file: string
  /** For pages that share a component: the key of this page in the component's table of settings. */
  readonly setting?: string
  /**
   * Always opens a new window: for pickers, whose answer goes to the window that asked, and for landscape tables, which
   * get the current rows.
   */
  readonly fresh: boolean
  /** Opens in landscape, for wide tables. */
  readonly landscape: boolean
  readonly types?: { extras: Extras; events: Events; answers: Answers }
}

export interface PageOptions<Extras> {
  key?: (keyof Extras & string)[] | ((extras: Extras) => unknown)
  id?: string
  file?: string
  setting?: string
  fresh?: boolean
  landscape?: boolean
}

/**
 * Declares a page. If a window already shows the same `key` values, `openPage` brings it to the front instead of
 * opening another one. Use `key: []` for pages that look the same whatever their extras are.
 */
export function page<
  Extras extends object = NoExtras,
  Events extends object = object,
  Answers extends object = object,
>(
  address: string,
  { key, id, file, setting, fresh = false, landscape = false }: PageOptions<Extras> = {},
): Page<Extras, Events, Answers> {
  return {
    address,
    id: id ?? address.slice(address.lastIndexOf('/') + 1),
    key,
    file: file ?? address,
    setting,
    fresh,
    landscape,
  }
}

/**
 * For the `key` of a form: the record's id. A new record has none; its form is told apart by what it was opened for, as in
 * `formKey('interviewId', 'customerId')`.
 */
export const formKey =
  <Name extends string>(id: Name, about: Name) =>
  (extras: { [Extra in Name]?: unknown }) =>
    extras[id] || `new ${String(extras[about] ?? '')}`

/**
 * For the `key` of a page that decides about a record: the record's id and approval step. `status` names the field with the step:
 * `'creditStatus'`. At the next step the page opens in a new window, without the input of the last decision. If the record has
 * changed at the same step, the user gets his input back; `useDecided` shows him the new version before his decision counts.
 */
export function stepKey(record: object, status: string): string {
  const { id, [status]: step } = record as Record<string, unknown>
  return `${String(id)} ${String(step ?? '')}`
}
