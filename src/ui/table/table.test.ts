/*
 * Checks the table at two levels. The earlier tests mostly call its pure functions with hand-made
 * columns and widths and compare exact results; the later ones mostly draw real tables in a
 * browser and read positions, scroll offsets and cell texts from the DOM. Tests that mount into a
 * container of their own give it a size where the layout depends on it, and finally render `null`
 * and remove it, since `browser.getByText` searches the page and would also find leftovers.
 * Drawing, loading and scrolling take effect later, so results are awaited or polled.
 */
import { expect, test, vi } from 'vitest'
import { page as browser } from 'vitest/browser'
import { h, nextTick, render, shallowRef } from 'vue'
import { plain } from '@/common/amounts'
import { RequestFailure } from '@/common/http'
import { whiteListH } from '@/module/customer/customer-list/pages'
import { openAs } from '@tests/app'
import { usePagedList } from '../list/use-paged-list'
import { titleLines } from './column-needs'
import { transpose, commonUnit, headRows, type TableColumn, type ValueColumn } from './columns'
import FrozenTable from './FrozenTable.vue'
import { layOut } from './lay-out'
import TableList from './TableList.vue'
import { useSort } from './use-sort'

/**
 * A missing `count` matters to the sort test, where it ranks as 0, and a text such as "1,000.00"
 * must rank by its size.
 */
interface Row {
  name: string
  count?: number | string
}

test('the title of a group spans its columns, a single title all rows of the head', () => {
  const column = (label: string): ValueColumn<Row> => ({ label, value: 'count' })
  const columns: TableColumn<Row>[] = [
    column('单位'),
    {
      label: '额度',
      columns: [column('综合'), { label: '专项', columns: [column('银票'), column('保函')] }],
    },
    column('日期'),
  ]
  // Writes each cell as title, index of its first column, then colspan x rowspan.
  const titles = headRows(columns).map((row) =>
    row.map(({ column: { label }, index, colspan, rowspan }) => `${label} ${index} ${colspan}x${rowspan}`),
  )
  // The five columns without groups have the indexes 0 to 4 and the head has three rows. "额度"
  // starts at 1 and covers three of them; "综合" has no titles below it, so from the second row it
  // spans the remaining 3 - 1 = 2.
  expect(titles).toEqual([
    ['单位 0 1x3', '额度 1 3x1', '日期 4 1x3'],
    ['综合 1 1x2', '专项 2 2x1'],
    ['银票 2 1x1', '保函 3 1x1'],
  ])
})

// A date doesn't look like a figure because of its inner hyphens, and a column with `text` isn't
// examined. "1,200" without a unit would seem to be an amount, and "吨" is a second unit beside
// "万元"; both suppress the common one.
test.each<[string | undefined, string, ValueColumn<Row>[]]>([
  ['万元', 'dates and shares', [{ label: '日期', value: () => '2026-03-01' }]],
  ['万元', 'numbers in a text', [{ label: '编号', value: 'count', text: true }]],
  [undefined, 'a number of trips', [{ label: '车次', value: 'count' }]],
  [undefined, 'another unit', [{ label: '重量(吨)', value: 'count' }]],
])('the unit above the table is %s when other columns show %s', (unit, _, others) => {
  // Two amounts are needed, because a unit named by a single title isn't moved above the table.
  const amounts = ['额度(万元)', '已用(万元)'].map((label) => ({ label, value: 'count' as const }))
  const share: ValueColumn<Row> = { label: '占比', value: () => '50%' }
  // One row with a figure is enough to suppress the unit, so the first row may lack its count.
  expect(
    commonUnit<Row>([...amounts, share, ...others], [{ name: '甲' }, { name: '乙', count: '1,200' }]),
  ).toBe(unit)
})

test('a name takes a third of the width, unless this would hide a column', () => {
  const widths = (...figures: number[]) =>
    layOut(
      [{ least: 90, best: 300 }, ...figures.map((width) => ({ least: width, best: width }))],
      1,
      360,
    ).map(({ width }) => Math.round(width))
  // The name claims 360 / 3 = 120, which leaves 80 spare beside the figures. Only the name can
  // still grow, so it gets all of it: 200.
  expect(widths(80, 80)).toEqual([200, 80, 80])
  // With 120 for the name the sum would be 390, but with its least width of 90 all four columns
  // fit exactly.
  expect(widths(90, 90, 90)).toEqual([90, 90, 90, 90])
  // Even 90 + 300 is too wide, so shrinking the name would gain nothing. It keeps its third, two
  // figures stay visible beside it, and the spare 40 make it 160.
  expect(widths(100, 100, 100)).toEqual([160, 100, 100, 100])
})

// A bar marks each line break. In these cases a unit stays whole with its brackets, and a slash
// ends its line.
test.each([
  ['客户数', '客户数'],
  ['授信额度(万元)', '授信额度|(万元)'],
  ['实际月化资金回报率(%)', '实际月化资|金回报率|(%)'],
  ['采购/销售额度（万元）', '采购/|销售额度|（万元）'],
  ['交易量(万吨)/交易金额(万元)', '交易量(万吨)/|交易金额(万元)'],
])('the title %s breaks into %s', (label, lines) => {
  expect(titleLines(label).filter(Boolean).join('|')).toBe(lines)
})

test('texts wrap if this makes the first figure visible, and no later figure is cut off', () => {
  const text = (best: number) => ({ least: Math.min(best, 120), best, narrow: 60 })
  const figure = { least: 90, best: 90 }
  // The first figure has index 4. The four texts at their narrowest and this figure need 4 * 60 +
  // 90 = 330 of the 360 pixels, so it can be made visible, while all ten columns would need 780.
  const needs = [text(70), text(200), text(80), text(70), ...Array.from({ length: 6 }, () => figure)]
  const tracks = layOut(needs, 1, 360)
  const end = ({ start, width }: { start: number; width: number }) => Math.round(start + width)
  expect(end(tracks[4]!)).toBe(360)
  // Scrolling may stop at these columns. The texts behind the first one and the first figure are
  // passed over, as they only fit together on the initial screen.
  const stops = tracks.slice(1).filter(({ passed }) => !passed)
  expect(stops).toEqual([tracks[1], ...tracks.slice(5)])
  const beside = 360 - tracks[0]!.width
  // Three figures fill the room beside the frozen column, so wherever scrolling stops, some column
  // must end exactly at the right edge. The last two stops are left out because fewer than three
  // columns remain from there.
  for (const { start } of stops.slice(1, -2)) {
    expect(tracks.map(end)).toContain(Math.round(start + beside))
  }
  // Without figures there is more room for names.
  expect(layOut(needs.slice(0, 4), 1, 360)[1]!.width).toBeGreaterThan(110)
})

test('decimal points are aligned, and counts get no decimals', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  const rows = [
    { name: '甲', count: 3, money: 838822.5 },
    { name: '乙', count: 12, money: 37281 },
  ]
  type Counted = (typeof rows)[number]
  const figures: ValueColumn<Counted>[] = [
    { label: '客户数', value: 'count', sum: true },
    { label: '金额', value: 'money', as: plain, sum: true },
  ]
  const cells = () => [...container.querySelectorAll('td')].map((cell) => cell.textContent.trim())
  render(h(FrozenTable<Counted>, { columns: figures, rows }), container)
  await nextTick()
  // Totals come before the rows. "37,281.00" is filled up to the two decimals of its column, while
  // the counts stay whole.
  expect(cells()).toEqual(['15', '876,103.50', '3', '838,822.50', '12', '37,281.00'])

  // Each row now mixes nothing, but each column holds a count and an amount. Decimals are
  // therefore worked out per format (`as`) rather than per column.
  const turned = transpose(figures, rows, { corner: '', name: ({ name }) => name, total: '合计' })
  render(null, container)
  render(h(FrozenTable<ValueColumn<Counted>>, { columns: turned, rows: figures }), container)
  await nextTick()
  expect(cells()).toEqual(['客户数', '15', '3', '12', '金额', '876,103.50', '838,822.50', '37,281.00'])
  render(null, container)
  container.remove()
})

test('no figure is cut off, however far the user scrolls sideways', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 360px; height: 300px'
  const columns: TableColumn<Row>[] = [
    { label: '公司', value: 'name', text: true, open: () => {} },
    { label: '占比', value: () => '50%' },
    ...['建议额度(万元)', '已使用额度(万元)', '剩余可用(万元)'].map((label) => ({
      label,
      value: 'count' as const,
    })),
    { label: '单位', value: 'name', text: true },
  ]
  const rows = ['7', '12,345,678.90'].map((count) => ({ name: '上海曜舟国际供应链管理有限责任公司', count }))
  // The total is longer than the figures in the rows, so a column measured by its rows alone would
  // cut it off.
  render(h(FrozenTable<Row>, { columns, rows, totals: [{ name: '', count: '112,345,678.90' }] }), container)
  const box = container.querySelector('.frozen-table')!
  for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
  // If the table fitted, the loop below would prove nothing.
  expect(box.scrollWidth).toBeGreaterThan(360)

  const goesOn = () => !!box.querySelector('.table-further')
  expect(goesOn()).toBe(true)
  const heads = [...box.querySelectorAll<HTMLElement>('th')]
  const frozenColumns = heads[0]!.offsetWidth
  for (const { offsetLeft } of heads.slice(1)) {
    // Brings this column directly behind the frozen one, or as near as the end of the table
    // allows.
    box.scrollTo(offsetLeft - frozenColumns, 0)
    const cells = [...box.querySelectorAll('tbody tr:last-child td, .table-total td')].filter(
      (cell) => !cell.matches('.table-frozen'),
    )
    for (const cell of cells) {
      const { left, right } = cell.getBoundingClientRect()
      expect(cell.scrollWidth).toBeLessThanOrEqual(cell.clientWidth)
      // A cell is either under the frozen column, beyond the right edge or wholly between them,
      // give or take a pixel for rounding.
      expect(right <= frozenColumns + 1 || left >= 359 || (left >= frozenColumns - 1 && right <= 361)).toBe(
        true,
      )
    }
  }
  await expect.poll(() => goesOn()).toBe(false)
  render(null, container)
  container.remove()
})

test('each column sorts in its own direction first and remembers it; equal rows keep their order', () => {
  const rows = shallowRef<Row[]>([
    { name: '乙', count: 9 },
    { name: '甲', count: '1,000.00' },
    { name: '丙' },
    { name: '丁', count: 9 },
  ])
  const { sorted, sort } = useSort(() => rows.value)
  const count: ValueColumn<Row> = { label: '', value: 'count', sort: 'descending' }
  const name: ValueColumn<Row> = { label: '', value: 'name', sort: 'ascending' }
  const names = () => sorted.value.map((row) => row.name).join('')

  // The counts rank as 1000, 9, 9 and 0. "乙" stays before "丁" because it came first.
  sort.by(count)
  expect([names(), sort.directionOf(count)]).toEqual(['甲乙丁丙', 'descending'])
  sort.by(name)
  expect([names(), sort.column]).toEqual(['丙丁甲乙', name])
  // Sorting starts from the visible order, by name, so "丁" now precedes "乙" among the equal
  // counts. The second tap on this column also reverses its direction.
  sort.by(count)
  expect([names(), sort.directionOf(count)]).toEqual(['丙丁乙甲', 'ascending'])

  // A new array replaces the chosen order with its own at once, without waiting for a tick, but
  // the direction of each column is kept.
  rows.value = [...rows.value].reverse()
  expect([names(), sort.column, sort.directionOf(count)]).toEqual(['丁丙甲乙', undefined, 'ascending'])
})

test('titles, totals and the first column stay in place, and a large table draws only cells near the screen', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 390px; height: 600px'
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
  render(
    h(FrozenTable<Row>, {
      columns,
      rows,
      totals: [{ name: '合计', count: 'T' }],
    }),
    container,
  )
  const box = container.querySelector<HTMLElement>('.frozen-table')!
  await nextTick()
  // Without `exact`, "公司" would also match the names of the rows.
  const text = (content: string) => browser.getByText(content, { exact: true })
  // `toJSON` gives plain objects, whose numbers `toEqual` can compare.
  const staying = () =>
    ['公司', '合计'].map((title) => text(title).element().getBoundingClientRect().toJSON() as object)
  const before = staying()
  // Drawing everything would take more than 15,000 cells.
  expect(container.querySelectorAll('td').length).toBeLessThan(1500)

  box.scrollTo(2000, 9000)
  await expect.element(text('公司230')).toBeInTheDocument()
  expect(staying()).toEqual(before)
  // A tap at the left hits the first column, also when other columns have been scrolled below it.
  const tapped = document.elementFromPoint(30, 400)!.closest('tr')!.querySelector('button')!
  tapped.click()
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ name: tapped.textContent.trim() }))
  const row = tapped.closest('tr')!
  await expect.poll(() => row.textContent).toMatch(/-20/)
  expect(row.textContent).not.toContain('-2 ')

  // Each attempt scrolls again and reads the height anew, until the last row is drawn.
  await vi.waitFor(() => {
    box.scrollTo(0, box.scrollHeight)
    expect(container.textContent).toContain('公司499')
  })
  render(null, container)
  container.remove()
})

test('a table loads pages until the screen is full, and a tap repeats a page that failed', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 390px; height: 600px'
  let fails = true
  const list = usePagedList(async ({ pageNo }) => {
    // Ten rows don't fill the screen, so page 2 is requested without scrolling, and fails until
    // the flag is cleared.
    if (pageNo === 2 && fails) throw new RequestFailure('error')
    const rows = Array.from({ length: 10 }, (_, index): Row => ({ name: `${pageNo}页${index}` }))
    return { count: 30, totalPage: 3, list: rows }
  })
  const columns: TableColumn<Row>[] = [{ label: '公司', value: 'name', text: true }]
  render(h(TableList<Row>, { list, columns, empty: '' }), container)
  const again = browser.getByRole('button', { name: '加载失败，点此重试' })
  await expect.element(again).toBeVisible()
  fails = false
  await again.click()
  await expect.element(browser.getByText('2页9')).toBeInTheDocument()
  await expect.element(again).not.toBeInTheDocument()
  render(null, container)
  container.remove()
})

test('after a reload the table shows its first row, but stays scrolled sideways', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 360px; height: 300px'
  const asked: number[] = []
  const list = usePagedList(async ({ pageNo }) => {
    asked.push(pageNo)
    const list = Array.from({ length: 20 }, (_, row) => ({ name: `${pageNo}-${row}`, count: row }))
    return { count: 200, totalPage: 10, list }
  })
  const columns = ['一', '二', '三', '四', '五', '六', '七', '八'].map((label): ValueColumn<Row> => ({
    label,
    value: () => '12,345,678.90',
  }))
  render(h(TableList<Row>, { list, columns, empty: '' }), container)
  await expect.poll(() => list.rows.value).toHaveLength(20)
  await nextTick()
  const box = container.querySelector('.frozen-table')!
  // Page 1 is already in `asked`, so each round waits for one more page before the next jump to
  // the bottom.
  for (const pages of [2, 3, 4]) {
    await vi.waitFor(() => {
      box.scrollTo(100, box.scrollHeight)
      expect(asked.length).toBeGreaterThanOrEqual(pages)
    })
  }
  expect(box.scrollTop).toBeGreaterThan(1000)
  expect(box.scrollLeft).toBeGreaterThan(0)

  asked.length = 0
  await list.reload()
  await expect.poll(() => box.scrollTop).toBe(0)
  expect(box.scrollLeft).toBeGreaterThan(0)
  // Leaves time for unwanted requests: a table still scrolled to its end would ask for further
  // pages after page 1.
  await new Promise((done) => setTimeout(done, 100))
  expect(asked).toEqual([1])
  render(null, container)
  container.remove()
})

test('a landscape table shows its number of rows and its unit beside the page title', async () => {
  const screen = await openAs('demo', whiteListH)
  await expect
    .element(screen.getByRole('columnheader', { name: '建议额度', exact: true }))
    .toBeInTheDocument()
  const unit = screen.getByText('单位：万元')
  await expect.element(unit).toBeInTheDocument()
  // Finding both texts in the header that holds the unit shows that they share it, with the number
  // of rows before the page title.
  expect(unit.element().closest('header')!.textContent).toMatch(/共有 30 条数据.*白名单额度一览表/)
})
