import { expect, test, vi } from 'vitest'
import { page as browser } from 'vitest/browser'
import { h, nextTick, ref, render, shallowRef } from 'vue'
import { headRows, layOut, type TableColumn, type ValueColumn } from './columns'
import FrozenTable from './FrozenTable.vue'
import { useSort } from './use-sort'

interface Row {
  name: string
  count?: number | string
}

test('titles of groups span their columns, and single ones all rows of the head', () => {
  const column = (label: string): ValueColumn<Row> => ({ label, value: 'count' })
  const columns: TableColumn<Row>[] = [
    column('单位'),
    {
      label: '额度',
      columns: [column('综合'), { label: '专项', columns: [column('银票'), column('保函')] }],
    },
    column('日期'),
  ]
  const titles = headRows(columns).map((row) =>
    row.map(({ column: { label }, place, colspan, rowspan }) => `${label} ${place} ${colspan}x${rowspan}`),
  )
  expect(titles).toEqual([
    ['单位 0 1x3', '额度 1 3x1', '日期 4 1x3'],
    ['综合 1 1x2', '专项 2 2x1'],
    ['银票 2 1x1', '保函 3 1x1'],
  ])
})

test.each([
  ['fits', 400, 100],
  // Scrolled by 100 it shows the third column and the fourth whole; by 60 the second would be cut.
  ['is cut', 340, 140],
  ['has no room for its last column', 180, 100],
])('a table that %s in %i pixels ends with a column of %i', (_, seen, width) => {
  const columns = Array.from({ length: 4 }, () => ({ label: '', value: 'count' as const, width: 100 }))
  expect(layOut<Row>(columns, 1, seen)[3]).toEqual({ start: 300, width })
})

test('each column sorts in its own direction first and remembers it; equal rows keep their order', () => {
  const rows = shallowRef<Row[]>([
    { name: '乙', count: 9 },
    { name: '甲', count: '10' },
    { name: '丙' },
    { name: '丁', count: 9 },
  ])
  const { sorted, sort } = useSort(() => rows.value)
  const count: ValueColumn<Row> = { label: '', value: 'count', sort: 'descending' }
  const name: ValueColumn<Row> = { label: '', value: 'name', sort: 'ascending' }
  const names = () => sorted.value.map((row) => row.name).join('')

  sort.by(count)
  expect([names(), sort.directionOf(count)]).toEqual(['甲乙丁丙', 'descending'])
  sort.by(name)
  expect([names(), sort.column]).toEqual(['丙丁甲乙', name])
  sort.by(count)
  expect([names(), sort.directionOf(count)]).toEqual(['丙丁乙甲', 'ascending'])

  rows.value = [...rows.value].reverse()
  expect([names(), sort.column, sort.directionOf(count)]).toEqual(['丁丙甲乙', undefined, 'ascending'])
})

test('titles, totals and the first column stay; of a large table only what is near is drawn', async () => {
  const place = document.body.appendChild(document.createElement('div'))
  place.style.cssText = 'position: fixed; top: 0; left: 0; width: 390px; height: 600px'
  const open = vi.fn()
  const columns: TableColumn<Row>[] = [
    { label: '公司', value: 'name', text: true, open },
    {
      label: '重量',
      columns: Array.from({ length: 30 }, (_, index) => ({
        label: `第${index}月`,
        value: ({ count }: Row) => `${String(count)}-${index}`,
      })),
    },
  ]
  const rows = Array.from({ length: 500 }, (_, index) => ({ name: `公司${index}`, count: index }))
  const ended = ref(false)
  render(
    h(FrozenTable<Row>, {
      columns,
      rows,
      totals: [{ name: '合计', count: 'T' }],
      onEnd: () => (ended.value = true),
    }),
    place,
  )
  await nextTick()
  const box = place.querySelector<HTMLElement>('.frozen-table')!
  const text = (content: string) => browser.getByText(content, { exact: true })
  const staying = () =>
    ['公司', '合计'].map((title) => text(title).element().getBoundingClientRect().toJSON() as object)
  const before = staying()
  expect(place.querySelectorAll('td').length).toBeLessThan(1500)

  box.scrollTo(2000, 9000)
  await expect.element(text('公司230')).toBeInTheDocument()
  expect(staying()).toEqual(before)
  // What lies under the finger is the first column, also where others have been scrolled below it.
  const tapped = document.elementFromPoint(30, 400)!.closest('tr')!.querySelector('button')!
  tapped.click()
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ name: tapped.textContent.trim() }))
  const row = tapped.closest('tr')!
  await expect.poll(() => row.textContent).toMatch(/-20/)
  expect(row.textContent).not.toContain('-2 ')

  expect(ended.value).toBe(false)
  await vi.waitFor(() => {
    box.scrollTo(0, box.scrollHeight)
    expect(place.textContent).toContain('公司499')
  })
  expect(ended.value).toBe(true)
  render(null, place)
  place.remove()
})
