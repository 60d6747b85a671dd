/*
 * Tests the paging of `usePagedList` without a component. Most tests answer each request by hand
 * through `setUp`, which lets answers overtake each other or fail at a chosen moment.
 * `setUpServer` instead cuts pages from stored rows, to show that no row is lost or doubled when a
 * server's page size or page number differs from what was asked.
 */
import { expect, test } from 'vitest'
import { RequestFailure } from '@/common/http'
import type { PagedAnswer } from '@/common/types'
import { usePagedList } from './use-paged-list'

/** A list whose requests the test itself answers, in any order. `shown` returns the ids of its rows. */
function setUp(query = () => ({ name: '' })) {
  // Requests in the order they were sent, so `asked[1]` is the second one, whichever is answered
  // first.
  const asked: {
    pageNo: number
    pageSize: number
    name: string
    answer(list: string[]): void
    fail(): void
  }[] = []
  const list = usePagedList(
    ({ pageNo, pageSize, name }: { pageNo: number; pageSize: number; name: string }) =>
      new Promise<PagedAnswer<{ id: string }>>((resolve, reject) =>
        asked.push({
          pageNo,
          pageSize,
          name,
          // Every answer claims three pages of one row, whatever rows it carries, so a list ends
          // only after its third page.
          answer: (rows) => resolve({ count: 3, totalPage: 3, list: rows.map((id) => ({ id })) }),
          fail: () => reject(new RequestFailure('error')),
        }),
      ),
    { query, size: 1 },
  )
  return { list, asked, shown: () => list.rows.value.map(({ id }) => id) }
}

test('a page that failed is requested again, and its rows are appended once', async () => {
  const { list, asked, shown } = setUp()
  let step = list.reload()
  asked[0]!.answer(['a'])
  await step
  step = list.more()
  asked[1]!.fail()
  await step
  expect([list.state.value, shown()]).toEqual(['failed', ['a']])

  step = list.more()
  asked[2]!.answer(['b'])
  await step
  step = list.more()
  asked[3]!.answer(['c'])
  await step
  // The list has reached its end, so this call must send nothing: the expected page numbers stop
  // at 3.
  await list.more()
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 2, 3])
  expect([list.state.value, shown()]).toEqual(['end', ['a', 'b', 'c']])
})

test('the answer to an older request is ignored, even if it arrives last or fails', async () => {
  const { list, asked, shown } = setUp()
  const steps = [list.reload(), list.reload(), list.reload()]
  asked[2]!.answer(['new'])
  asked[0]!.answer(['old'])
  asked[1]!.fail()
  await Promise.all(steps)
  expect([list.state.value, shown()]).toEqual(['ready', ['new']])
})

test('after a failed reload the list requests the first page again, not the second one', async () => {
  const { list, asked, shown } = setUp()
  const first = list.reload()
  asked[0]!.answer(['a'])
  await first
  const query = list.reload()
  asked[1]!.fail()
  await query
  expect(shown()).toEqual(['a'])
  const again = list.more()
  asked[2]!.answer(['b'])
  await again
  expect(asked[2]!.pageNo).toBe(1)
  expect(shown()).toEqual(['b'])
})

test('after an empty list a failure doesn’t look like "0 found"', async () => {
  let fails = false
  const list = usePagedList(async () => {
    if (fails) throw new RequestFailure('error')
    return { count: 0, totalPage: 0, list: [] }
  })
  await list.reload()
  expect(list.count.value).toBe(0)
  fails = true
  await list.reload()
  // The 0 of the earlier answer must not remain, hence `undefined`.
  expect([list.state.value, list.count.value]).toEqual(['failed', undefined])
})

test('further pages use the query of the first one, even if the user has typed something else since', async () => {
  let name = '钢'
  const { list, asked } = setUp(() => ({ name }))
  let step = list.reload()
  asked[0]!.answer(['钢1'])
  await step
  name = '煤'
  step = list.more()
  asked[1]!.answer(['钢2'])
  await step
  void list.reload()
  expect(asked.map((each) => each.name)).toEqual(['钢', '钢', '煤'])
})

test('after a row is removed, the one that moves up from the next page isn’t skipped', async () => {
  const { list, asked, shown } = setUp()
  const step = list.reload()
  asked[0]!.answer(['a'])
  await step
  expect(list.remove({ id: 'a' })).toBe(true)
  expect(list.remove({ id: 'a' })).toBe(false)
  expect(list.count.value).toBe(2)
  // Removing the row has already sent this request. With one row a page, b has moved from page 2
  // to page 1, so page 1 is asked for again; going on with page 2 would skip b.
  asked[1]!.answer(['b'])
  await new Promise((resolve) => setTimeout(resolve))
  expect([asked[1]!.pageNo, shown()]).toEqual([1, ['b']])
})

test('a row that is removed during a reload doesn’t come back', async () => {
  const { list, asked, shown } = setUp()
  const step = list.reload()
  asked[0]!.answer(['a'])
  await step
  void list.reload()
  list.remove({ id: 'a' })
  // This answer was requested before the removal and still contains a. It must be dropped in
  // favour of the request that the removal started.
  asked[1]!.answer(['a'])
  asked[2]!.answer(['b'])
  await new Promise((resolve) => setTimeout(resolve))
  expect([asked[2]!.pageNo, shown()]).toEqual([1, ['b']])
})

test('reloading with `keep` requests all loaded rows at once, and the next page follows them', async () => {
  const { list, asked, shown } = setUp()
  const answer = async (step: Promise<void>, rows: string[]) => {
    asked[asked.length - 1]!.answer(rows)
    await step
  }
  await answer(list.reload(), ['a'])
  await answer(list.more(), ['b'])
  const broken = list.reload({ keep: true })
  asked[2]!.fail()
  await broken
  expect(shown()).toEqual(['a', 'b'])
  await answer(list.more(), ['a2', 'b2'])
  // Refreshing in place leaves `starts` at 1, as the first load set it, even though the rows are
  // new.
  expect([shown(), list.starts.value]).toEqual([['a2', 'b2'], 1])
  await answer(list.more(), ['c'])
  // Two rows are loaded, so the refresh asks for page 1 with size 2. Its repetition after the
  // failure keeps that size. Then the size is 1 again, and the third row is page 3.
  expect(asked.map(({ pageNo, pageSize }) => [pageNo, pageSize])).toEqual([
    [1, 1],
    [2, 1],
    [1, 2],
    [1, 2],
    [3, 1],
  ])
  expect(shown()).toEqual(['a2', 'b2', 'c'])
})

test('if a record changes while a new query is loading, the list still starts from its first row', async () => {
  const { list, asked } = setUp()
  const step = list.reload()
  asked[0]!.answer(['a'])
  await step
  void list.reload()
  const again = list.reload({ keep: true })
  // The plain reload, `asked[1]`, is never answered. The refresh that replaced it must take over
  // its fresh start, so `starts` rises to 2 despite `keep`.
  asked[2]!.answer(['b'])
  await again
  expect(list.starts.value).toBe(2)
})

test('after an empty page the list loads the next one', async () => {
  const { list, asked, shown } = setUp()
  const step = list.reload()
  asked[0]!.answer([])
  // The second request comes without a call of `more`, and `step` resolves only after that page
  // has arrived too.
  await expect.poll(() => asked).toHaveLength(2)
  asked[1]!.answer(['b'])
  await step
  expect([list.state.value, shown()]).toEqual(['ready', ['b']])
})

/**
 * A list of 30 rows, ten a page. `most` rows are the most that the server sends at once, and `pagesOf` makes the
 * `totalPage` that it sends.
 */
function setUpServer(most: number, pagesOf: (pages: number) => number | undefined) {
  let stored = Array.from({ length: 30 }, (_, index) => ({ id: index + 1 }))
  const list = usePagedList(async ({ pageNo, pageSize }) => {
    // The limit also shifts where pages begin: with at most 7 rows, page 2 holds rows 8 to 14, not
    // 11 to 20.
    const size = Math.min(most, pageSize)
    const page = stored.slice((pageNo - 1) * size, pageNo * size)
    return { count: stored.length, totalPage: pagesOf(Math.ceil(stored.length / size)), list: page }
  })
  return {
    list,
    remove(id: number) {
      stored = stored.filter((row) => row.id !== id)
      list.remove({ id })
    },
    /** Scrolls to the end of the list, and expects every stored row once. */
    async expectAll() {
      // Nine rounds are enough even for 7 rows a page, which need five, and they stop a list that
      // never ends.
      for (let pages = 0; pages < 9 && list.state.value !== 'end'; pages++) await list.more()
      expect(list.state.value).toBe('end')
      expect(list.rows.value.map(({ id }) => id)).toEqual(stored.map(({ id }) => id))
    },
  }
}

test.each<[string, number, (pages: number) => number | undefined]>([
  ['sends the number of pages', 99, (pages) => pages],
  ['sends no number of pages', 99, () => undefined],
  ['sends 0 as the number of pages', 99, () => 0],
  ['sends fewer rows a page than asked for', 7, (pages) => pages],
  ['sends fewer rows a page, and no number of pages', 7, () => undefined],
  ['sends fewer rows than a refresh asks for', 15, (pages) => pages],
  ['sends fewer rows than a refresh asks for, and no number of pages', 15, () => undefined],
])('a list has all rows once if the server %s', async (_, most, pagesOf) => {
  const { list, remove, expectAll } = setUpServer(most, pagesOf)
  await list.reload()
  await expectAll()
  await list.reload({ keep: true })
  await expectAll()

  await list.reload()
  await list.more()
  // Twenty rows are loaded, and row 21 now moves up to place 20. Reading on from page 3 without
  // reloading would miss it.
  remove(3)
  await expect.poll(() => list.state.value).toBe('ready')
  await expectAll()
})

test('without a number of pages an empty page ends the list, also if the count says more', async () => {
  const list = usePagedList(async ({ pageNo }) => ({ count: 30, list: pageNo === 1 ? [{ id: 1 }] : [] }))
  await list.reload()
  expect(list.state.value).toBe('ready')
  await list.more()
  expect([list.state.value, list.rows.value]).toEqual(['end', [{ id: 1 }]])
})

test('totals belong to the visible rows, whichever arrive first, and the rows stay if the totals fail', async () => {
  const waiting: Record<string, (answer?: object) => void> = {}
  const request = <Answer>(name: string) =>
    new Promise<Answer>((resolve, reject) => {
      // Calling the stored function without an answer makes the request fail. A later request of
      // the same name replaces the function.
      waiting[name] = (answer) => (answer ? resolve(answer as Answer) : reject(new RequestFailure('error')))
    })
  let name = 'first'
  const list = usePagedList(
    (query: { name: string }) => request<PagedAnswer<{ id: string }>>(`${query.name} rows`),
    { query: () => ({ name }), sums: (query) => request<{ total: number }>(`${query.name} sums`) },
  )
  async function answer(what: string, found?: object) {
    waiting[what]!(found)
    await new Promise((done) => setTimeout(done))
    return [list.rows.value[0]?.id, list.sums.value?.total]
  }
  const rows = (id: string) => ({ count: 1, list: [{ id }] })

  void list.reload()
  // Totals that arrive before their rows stay hidden until the rows are there.
  expect(await answer('first sums', { total: 1 })).toEqual([undefined, undefined])
  expect(await answer('first rows', rows('a'))).toEqual(['a', 1])

  name = 'second'
  void list.reload()
  expect(await answer('second sums', { total: 2 })).toEqual(['a', 1])
  // The new rows failed, so the old rows keep their own total of 1 and their query, although the
  // total of 2 has arrived.
  expect(await answer('second rows')).toEqual(['a', 1])
  expect(list.query.value).toEqual({ name: 'first' })

  void list.reload()
  // The new rows show at once, without a total: the 1 belongs to the rows they replaced.
  expect(await answer('second rows', rows('b'))).toEqual(['b', undefined])
  expect(await answer('second sums')).toEqual(['b', undefined])
})
