/*
 * Drives a paged list through requests that stay open until the test settles them, so each test
 * picks the order of answers. `reload` or `more` must be called first: it adds the entry to
 * `asked` that is then answered or failed.
 */
import { expect, test } from 'vitest'
import { RequestFailure } from '@/common/http'
import type { PagedAnswer } from '@/common/types'
import { usePagedList } from './use-paged-list'

/** A list whose answers the test gives, in its own order. */
function setUp() {
  const asked: { pageNo: number; answer(list: string[]): void; fail(): void }[] = []
  const list = usePagedList(
    ({ pageNo }) =>
      new Promise<PagedAnswer<string>>((resolve, reject) =>
        asked.push({
          pageNo,
          // Page 3 of 3 ends the list; after pages 1 and 2 it is "ready".
          answer: (rows) => resolve({ count: 3, totalPage: 3, list: rows }),
          // Another kind of error would also reject the promise of `reload` or `more`.
          fail: () => reject(new RequestFailure('error')),
        }),
      ),
  )
  return { list, asked }
}

test('a page that failed is asked for again, and its rows are appended once', async () => {
  const { list, asked } = setUp()
  let step = list.reload()
  asked[0]!.answer(['a'])
  await step
  step = list.more()
  asked[1]!.fail()
  await step
  expect([list.state.value, list.rows.value]).toEqual(['failed', ['a']])

  step = list.more()
  asked[2]!.answer(['b'])
  await step
  step = list.more()
  asked[3]!.answer(['c'])
  await step
  // The state is "end" by now, so this asks for nothing and `asked` stays at four.
  await list.more()
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 2, 3])
  expect([list.state.value, list.rows.value]).toEqual(['end', ['a', 'b', 'c']])
})

test('an overtaken answer is dropped, also when it comes last or fails', async () => {
  const { list, asked } = setUp()
  const steps = [list.reload(), list.reload(), list.reload()]
  asked[2]!.answer(['new'])
  // Query 3 is the latest, so the outcomes of 1 and 2 change neither rows nor state.
  asked[0]!.answer(['old'])
  asked[1]!.fail()
  await Promise.all(steps)
  expect([list.state.value, list.rows.value]).toEqual(['ready', ['new']])
})

test('after a failed query the next pull asks for the query again, not for its second page', async () => {
  const { list, asked } = setUp()
  const first = list.reload()
  asked[0]!.answer(['a'])
  await first
  const query = list.reload()
  asked[1]!.fail()
  await query
  expect(list.rows.value).toEqual(['a'])
  const again = list.more()
  asked[2]!.answer(['b'])
  await again
  // The failed `reload` had already set the next page back to 1, so "b" replaces "a".
  expect(asked[2]!.pageNo).toBe(1)
  expect(list.rows.value).toEqual(['b'])
})
