import { computed, ref, shallowRef, type Ref } from 'vue'
import { currentWindow, whenSeen } from '@/host/windows'
import { same, type Id, type PagedAnswer, type PageQuery } from '@/common/types'
import { attempt } from '../data/requests'

export interface PagedList<Row, Answer = PagedAnswer<Row>, Query = object, Sums = object> {
  rows: Readonly<Ref<readonly Row[]>>
  /** Query that the rows were loaded with. It changes together with them, and stays the same if a new query fails. */
  query: Readonly<Ref<Query | undefined>>
  /**
   * Totals of all pages, which a request of their own loads. They belong to the visible rows; `undefined` until they
   * arrive.
   */
  sums: Readonly<Ref<Sums | undefined>>
  /** Number of rows in all pages; `undefined` before the first answer. */
  count: Readonly<Ref<number | undefined>>
  /** The last answer, for lists that contain more than rows. */
  answer: Readonly<Ref<Answer | undefined>>
  /** "first": nothing was requested yet. "ready": there are more pages. "end": all rows are loaded. */
  state: Readonly<Ref<'first' | 'loading' | 'ready' | 'end' | 'failed'>>
  /** Why the last request failed. */
  problem: Readonly<Ref<string>>
  /** The last reload failed: the visible rows are older, and may belong to another query. */
  isOld: Readonly<Ref<boolean>>
  /** Grows by 1 whenever the list starts again from its first page. The page then scrolls to the top. */
  starts: Readonly<Ref<number>>
  /**
   * Loads the list again from its first page; if another window covers it, only when the user sees it again. `keep`
   * requests all rows loaded so far at once, so that the scroll position stays. `silent` shows no waiting dialog.
   */
  reload(options?: { silent?: boolean; keep?: boolean }): Promise<void>
  /** Loads the next page, or repeats the request that failed. */
  more(): Promise<void>
  /** Removes a row that the server no longer has. Returns `false` if the list doesn't contain it. */
  remove(row: Row): boolean
  /** Replaces a row by its new version. */
  replace(row: Row, by: Row): void
  /** Sorts the loaded rows. Further pages are appended after them. */
  arrange(order: (rows: readonly Row[]) => readonly Row[]): void
}

interface ListOptions<Query, Answer, Sums> {
  /** Returns the query. It is called at each reload only, so that further pages match the first one. */
  query?: () => Query
  /** Loads the totals. The rows are shown without waiting for them. */
  sums?: (query: Query & PageQuery) => Promise<Sums>
  size?: number
  /** Text of the waiting dialog, which may be "". By default no dialog is shown. */
  wait?: string
  /** Rows that another list has already loaded with the same query. This list continues after them. */
  preloaded?: Answer
}

type RowOf<Answer> = Answer extends PagedAnswer<infer Row> ? Row : never

/** Compares rows by id: a record that was loaded again is another object. */
const sameRow = (one: unknown, other: unknown) => same((one as { id?: Id }).id, (other as { id?: Id }).id)

/**
 * Loads a list page by page; `<PullList>` draws it and requests the first page. The answer to an older request is
 * ignored, and a page that failed is requested again by `more`.
 */
export function usePagedList<
  Answer extends PagedAnswer<unknown>,
  Query extends object = object,
  Sums extends object = object,
>(
  load: (query: Query & PageQuery) => Promise<Answer>,
  { query, sums: loadSums, size = 10, wait, preloaded }: ListOptions<Query, NoInfer<Answer>, Sums> = {},
): PagedList<RowOf<Answer>, Answer, Query, Sums> {
  type Row = RowOf<Answer>
  const window = currentWindow()
  const rows = shallowRef((preloaded?.list ?? []) as readonly Row[])
  const answer = shallowRef<Answer>()
  answer.value = preloaded
  const state = ref<PagedList<Row>['state']['value']>(
    !preloaded ? 'first' : preloaded.list.length < (preloaded.count ?? 0) ? 'ready' : 'end',
  )
  const problem = ref('')
  const isOld = ref(false)
  const starts = ref(0)
  let asked = { ...(preloaded && query?.()) } as Query
  const queryOfRows = shallowRef<Query>()
  queryOfRows.value = preloaded && asked
  /** Totals may arrive before or after their rows, so each query has a ref of its own for them. */
  const sumsOfRows = shallowRef<Readonly<Ref<Sums | undefined>>>()
  const fullPages = (pages: number, count: number) =>
    Array.from({ length: pages + 1 }, (_, page) => Math.min(page * size, count))
  /** Where each page begins in `rows`, and at last the next one: 0, 10, 20. Servers may send fewer rows than asked for. */
  let pageStarts = fullPages(Math.ceil(rows.value.length / size), rows.value.length)
  /** The next request: usually one page. With `fromStart` its answer replaces the whole list. */
  let next = { pageNo: pageStarts.length, pages: 1, fromStart: !preloaded }
  let latest = new AbortController()

  function ask(part: typeof next, text?: string) {
    latest.abort()
    const { signal } = (latest = new AbortController())
    next = part
    state.value = 'loading'
    return whenSeen(window, () => !signal.aborted && fetchPart(signal, part, text))
  }

  /** If this fails, the totals stay `undefined`. There is no message, because the rows are there. */
  function fetchSums(query: Query & PageQuery) {
    const sums = shallowRef<Sums>()
    void attempt(() => loadSums!(query), { window }).then(({ answer }) => (sums.value = answer))
    return sums
  }

  async function fetchPart(signal: AbortSignal, { pageNo, pages, fromStart }: typeof next, text?: string) {
    const query = { ...asked, pageNo, pageSize: size * pages }
    const sums = loadSums && pageNo === 1 ? fetchSums(query) : sumsOfRows.value
    const outcome = await attempt(() => load(query), { wait: text, window, signal })
    if (signal.aborted) return
    if (outcome.problem !== undefined) {
      problem.value = outcome.problem
      state.value = 'failed'
      isOld.value = pageNo === 1 && rows.value.length > 0
      // "0 found" was the answer to the last query, and would now stand above the failure.
      if (!rows.value.length) answer.value = sumsOfRows.value = undefined
      return
    }
    const page = outcome.answer
    const { list, totalPage, count = 0 } = page
    answer.value = page
    rows.value = [...rows.value.slice(0, pageStarts[pageNo - 1]), ...(list as Row[])]
    // After a refresh of several pages, the server may have sent fewer: go on after the last complete one.
    if (pages > 1) pageStarts = fullPages(Math.min(pages, Math.floor(list.length / size) || 1), list.length)
    else pageStarts = [...pageStarts.slice(0, pageNo), rows.value.length]
    queryOfRows.value = asked
    sumsOfRows.value = sums
    if (fromStart) starts.value++
    next = { pageNo: pageStarts.length, pages: 1, fromStart: false }
    const hasMore = totalPage ? pageNo < totalPage : list.length > 0 && rows.value.length < count
    state.value = hasMore ? 'ready' : 'end'
    // The page was empty: the user can't scroll, so load the next one.
    if (state.value === 'ready' && !rows.value.length) await ask(next, text)
  }

  return {
    rows,
    query: queryOfRows,
    sums: computed(() => sumsOfRows.value?.value),
    count: computed(() => answer.value && (answer.value.count ?? 0)),
    answer,
    state,
    problem,
    isOld,
    starts,
    reload({ silent = false, keep = false } = {}) {
      asked = { ...query?.() } as Query
      // Also if the list was already starting again, for instance with another filter, and a record has changed meanwhile.
      const fromStart = !keep || next.fromStart
      const pages = fromStart ? 1 : Math.max(1, Math.ceil(rows.value.length / size))
      return ask({ pageNo: 1, pages, fromStart }, silent ? undefined : wait)
    },
    async more() {
      if (state.value === 'ready' || state.value === 'failed') await ask(next)
    },
    remove(row) {
      const left = rows.value.filter((each) => !sameRow(each, row))
      if (left.length === rows.value.length) return false
      rows.value = left
      answer.value = { ...answer.value!, count: Math.max(0, (answer.value?.count ?? 0) - 1) }
      // The server's rows have moved up by one, so load the last page again. This also cancels a running request, whose
      // answer may still contain the removed row.
      const pageNo = Math.min(next.pageNo, pageStarts.filter((start) => start <= left.length).length)
      if (state.value !== 'end') void ask({ ...next, pageNo })
      return true
    },
    arrange(order) {
      rows.value = order(rows.value)
    },
    replace(row, by) {
      rows.value = rows.value.map((each) => (sameRow(each, row) ? by : each))
    },
  }
}
