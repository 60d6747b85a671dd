import { computed, ref, shallowRef, type Ref } from 'vue'
import { currentWindow, whenSeen } from '@/host/windows'
import { same, type Id, type PagedAnswer, type PageQuery } from '@/common/types'
import { attempt } from '../data/requests'

export interface PagedList<Row, Answer = PagedAnswer<Row>, Query = object, Sums = object> {
  rows: Readonly<Ref<readonly Row[]>>
  /** The query that the rows were loaded with. It changes together with them, and stays when a new query fails. */
  query: Readonly<Ref<Query | undefined>>
  /** Totals of all pages, from a request of their own: they belong to the rows, and are missing until they come. */
  sums: Readonly<Ref<Sums | undefined>>
  /** Rows in all pages; nobody knows before an answer. */
  count: Readonly<Ref<number | undefined>>
  /** The last answer, for what a list brings besides its rows. */
  answer: Readonly<Ref<Answer | undefined>>
  /** "first": nothing has been asked yet. */
  state: Readonly<Ref<'first' | 'loading' | 'ready' | 'end' | 'failed'>>
  /** Why the last request failed. */
  problem: Readonly<Ref<string>>
  /** The rows that show were there before the last request, which failed: they may belong to another query. */
  isOld: Readonly<Ref<boolean>>
  /** Grows whenever the list begins anew; it then shows from its top. */
  starts: Readonly<Ref<number>>
  /**
   * Asks for the first page again, after a change of the query or a pull; a covered page does so when it is seen again.
   * With `keep` the user stays where he is: as many rows as the list shows come in one answer.
   */
  reload(options?: { silent?: boolean; keep?: boolean }): Promise<void>
  /** Asks for the next page, or again for the one that failed. */
  more(): Promise<void>
  /** Takes out a row that the server no longer has. False when it is gone already. */
  remove(row: Row): boolean
  /** Puts another state of a row in its place. */
  replace(row: Row, by: Row): void
  /** Puts the rows that are there in another order; further pages stand behind them. */
  arrange(order: (rows: readonly Row[]) => readonly Row[]): void
}

interface ListOptions<Query, Answer, Sums> {
  /** What is asked for. It is taken at each reload, so that further pages belong to the first one. */
  query?: () => Query
  /** Loads the totals. Rows never wait for them. */
  sums?: (query: Query & PageQuery) => Promise<Sums>
  size?: number
  /** The text of the waiting dialog, which may be empty. Without it none shows. */
  wait?: string
  /** An answer with all rows that another list of the same query has loaded: this one goes on from there. */
  given?: Answer
}

type RowOf<Answer> = Answer extends PagedAnswer<infer Row> ? Row : never

/** Rows go by their ids: a record that was loaded again is another object. */
const sameRow = (one: unknown, other: unknown) => same((one as { id?: Id }).id, (other as { id?: Id }).id)

/**
 * A list that the server sends page by page; `<PullList>` shows it and asks for its first page. An answer that a newer
 * query has overtaken is dropped, and a page counts only once it has come.
 */
export function usePagedList<
  Answer extends PagedAnswer<unknown>,
  Query extends object = object,
  Sums extends object = object,
>(
  load: (query: Query & PageQuery) => Promise<Answer>,
  { query, sums: loadSums, size = 10, wait, given }: ListOptions<Query, NoInfer<Answer>, Sums> = {},
): PagedList<RowOf<Answer>, Answer, Query, Sums> {
  type Row = RowOf<Answer>
  const window = currentWindow()
  const rows = shallowRef((given?.list ?? []) as readonly Row[])
  const answer = shallowRef<Answer>()
  answer.value = given
  const state = ref<PagedList<Row>['state']['value']>(
    !given ? 'first' : given.list.length < (given.count ?? 0) ? 'ready' : 'end',
  )
  const problem = ref('')
  const isOld = ref(false)
  const starts = ref(0)
  let asked = { ...(given && query?.()) } as Query
  const queryOfRows = shallowRef<Query>()
  queryOfRows.value = given && asked
  /** Totals may come before or after their rows, so each query has a place of its own for them. */
  const sumsOfRows = shallowRef<Readonly<Ref<Sums | undefined>>>()
  /** What to ask for next: as a rule one page. With `anew` its answer begins the list. */
  let next = { pageNo: Math.ceil(rows.value.length / size) + 1, pages: 1, anew: !given }
  let latest = new AbortController()

  function ask(part: typeof next, text?: string) {
    latest.abort()
    const { signal } = (latest = new AbortController())
    next = part
    state.value = 'loading'
    return whenSeen(window, () => !signal.aborted && fetchPart(signal, part, text))
  }

  /** Failed totals leave their place empty, without a message: the rows are there. */
  function fetchSums(query: Query & PageQuery) {
    const sums = shallowRef<Sums>()
    void attempt(() => loadSums!(query), { window }).then(({ answer }) => (sums.value = answer))
    return sums
  }

  async function fetchPart(signal: AbortSignal, { pageNo, pages, anew }: typeof next, text?: string) {
    const query = { ...asked, pageNo, pageSize: size * pages }
    const sums = loadSums && pageNo === 1 ? fetchSums(query) : sumsOfRows.value
    const outcome = await attempt(() => load(query), { wait: text, window, signal })
    if (signal.aborted) return
    if (outcome.problem !== undefined) {
      problem.value = outcome.problem
      state.value = 'failed'
      isOld.value = pageNo === 1 && rows.value.length > 0
      return
    }
    const page = outcome.answer
    answer.value = page
    rows.value = [...rows.value.slice(0, (pageNo - 1) * size), ...(page.list as Row[])]
    queryOfRows.value = asked
    sumsOfRows.value = sums
    if (anew) starts.value++
    next = { pageNo: pageNo + pages, pages: 1, anew: false }
    state.value = pageNo < (page.totalPage ?? 1) ? 'ready' : 'end'
    // Without a row, say because none of them is whole, nobody could scroll on.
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
      const pages = keep ? Math.max(1, Math.ceil(rows.value.length / size)) : 1
      return ask({ pageNo: 1, pages, anew: !keep }, silent ? undefined : wait)
    },
    async more() {
      if (state.value === 'ready' || state.value === 'failed') await ask(next)
    },
    remove(row) {
      const left = rows.value.filter((each) => !sameRow(each, row))
      if (left.length === rows.value.length) return false
      rows.value = left
      answer.value = { ...answer.value!, count: Math.max(0, (answer.value?.count ?? 0) - 1) }
      // The server's rows have moved up, so the last page lacks one, and an answer on its way may still hold the row.
      const pageNo = Math.min(next.pageNo, Math.floor(left.length / size) + 1)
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
