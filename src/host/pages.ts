/** A page's extras when it takes none. */
export type NoExtras = { [name: string]: never }

/**
 * What opens a page. `Extras` are the values its opener hands over. `Events` are what others tell it, each with its
 * details, and `Answers` what it tells the window that opened it.
 */
export interface Page<
  Extras extends object = object,
  Events extends object = object,
  Answers extends object = object,
> {
  /** `credit/credit-detail`: the page is the file `src/module/credit/credit-detail.vue`. */
  readonly address: string
  /** The window's id; the last part of the address unless the page names another. */
  readonly id: string
  /**
   * What the page shows: the names of the extras that say it, as a rule its record's id, or where this lies deeper a
   * function that finds it. Absent: all extras.
   */
  readonly key?: readonly string[] | ((extras: never) => unknown)
  /** The file that draws the page, where several pages share one. */
  readonly file: string
  /** For pages that share a file: the key of this page in the file's table. */
  readonly setting?: string
  /** Always opened new: pages that answer their opener. */
  readonly fresh: boolean
  /** Opens on its side, for what is wider than high. */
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
 * Declares a page. An open window comes forward only for the same `key`; anything else opens above it.
 * Overviews that look the same whatever their extras take `key: []`.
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

/** For the `key` of a page that decides about a record: once that has changed, the page opens anew. */
export function versionOf(record: object): string {
  const { id, updateDate } = record as { id: unknown; updateDate?: string }
  return `${String(id)} ${updateDate ?? ''}`
}
