import { computed, ref, shallowRef, type Ref } from 'vue'
import { showWaiting, toast } from '@/host/dialogs'
import { currentWindow, openWindows } from '@/host/windows'
import { read, RequestFailure } from '@/common/http'
import type { PagedAnswer } from '@/common/types'
import { NETWORK_FAILED } from './run'

export interface PageQuery {
  pageNo: number
  pageSize: number
}

export interface PagedList<Row, Answer = PagedAnswer<Row>> {
  rows: Ref<Row[]>
  /** Rows in all pages. */
  count: Ref<number>
  /** The last answer, for what a list brings besides its rows. */
  answer: Ref<Answer | undefined>
  /** "first": nothing has been asked yet. */
  state: Ref<'first' | 'loading' | 'ready' | 'end' | 'failed'>
  /** Asks for the first page again, after a change of the filter or a pull. */
  reload(options?: { silent?: boolean }): Promise<void>
  /** Asks for the next page, or again for the one that failed. */
  more(): Promise<void>
}

type RowOf<Answer> = Answer extends PagedAnswer<infer Row> ? Row : never

/**
 * A list that the server sends page by page; `<PullList>` shows it and asks for its first page. `wait` is the text of
 * the waiting dialog. An answer that a newer query has overtaken is dropped, and a page counts only once it has come.
 */
export function usePagedList<Answer extends PagedAnswer<unknown>>(
  load: (page: PageQuery) => Promise<Answer>,
  { size = 10, wait }: { size?: number; wait?: string } = {},
): PagedList<RowOf<Answer>, Answer> {
  type Row = RowOf<Answer>
  const window = currentWindow()
  const rows: Ref<Row[]> = shallowRef([])
  const answer: Ref<Answer | undefined> = shallowRef()
  const state = ref<PagedList<Row>['state']['value']>('first')
  let next = 1
  let queries = 0

  async function ask(pageNo: number, text?: string) {
    const query = ++queries
    next = pageNo
    state.value = 'loading'
    const done = text === undefined ? undefined : showWaiting(text, { window })
    try {
      const page = await read(() => load({ pageNo, pageSize: size }))
      if (query !== queries) return
      answer.value = page
      const more = (page.list ?? []) as Row[]
      rows.value = pageNo === 1 ? more : [...rows.value, ...more]
      next = pageNo + 1
      state.value = pageNo < (page.totalPage ?? 1) ? 'ready' : 'end'
    } catch (error) {
      if (query !== queries) return
      state.value = 'failed'
      if (!(error instanceof RequestFailure)) throw error
      if (window && openWindows().includes(window)) toast(error.msg || NETWORK_FAILED)
    } finally {
      done?.()
    }
  }

  return {
    rows,
    count: computed(() => answer.value?.count ?? 0),
    answer,
    state,
    reload: ({ silent = false } = {}) => ask(1, silent ? undefined : wait),
    async more() {
      if (state.value === 'ready' || state.value === 'failed') await ask(next)
    },
  }
}
