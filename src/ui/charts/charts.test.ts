/*
 * Mounts charts in a real browser, in containers of fixed size, and reads back the text and
 * geometry of the SVG that ECharts draws. Loading and drawing are asynchronous, so the checks poll
 * until the expected state appears. The label fitting is also tested directly, without a chart.
 * Tests that mount a chart unmount it and remove its container at the end, because the containers
 * share the top left corner of the page.
 */
import { expect, test, vi } from 'vitest'
import { page as browser } from 'vitest/browser'
import { h, render } from 'vue'
import Chart from './Chart.vue'
import { fitLabels } from './category-labels'
import { charts, type ChartOption } from './echarts'
import { labelledBarChart, lineBarChart, multiLineChart, ringChart } from './options'

const evil = '<img src=x>'

// The points depend on the container's size. The ring's centre is at (195, 88) and its band
// reaches from 55 to about 74 pixels, so x = 259 lies in the middle of it.
test.each<[string, ChartOption, [x: number, y: number, shown: string]]>([
  [
    'line',
    lineBarChart({
      categories: [evil, '乙'],
      line: { name: evil, values: [3, 1] },
      bars: { name: '物流', values: [1, 2] },
    }),
    [120, 90, '3'],
  ],
  ['ring', ringChart([{ name: evil, value: 3 }]), [259, 88, ': 3 (100%)']],
])(
  'names in a %s chart are shown as text, not as HTML, also in the tooltip',
  async (_, option, [x, y, shown]) => {
    const container = document.body.appendChild(document.createElement('div'))
    container.style.cssText =
      'position: fixed; top: 0; left: 0; width: 390px; height: 220px; background: white'
    render(h(Chart, { option, label: '客户' }), container)
    // The first chart also waits until Vite has built ECharts.
    await expect.poll(() => container.querySelector('svg path')).toBeTruthy()

    // Until the opening animation ends, the tooltip may not find the point.
    const box = browser.elementLocator(container)
    await vi.waitFor(async () => {
      // Leaves the point first, so that each retry enters it again and can open the tooltip.
      await box.hover({ position: { x: 1, y: 1 } })
      await box.hover({ position: { x, y } })
      // Markup parsed as HTML would be missing from `textContent`.
      expect(container.textContent).toContain(`${evil}${shown}`)
    }, 5000)
    expect(container.querySelector('img')).toBeNull()

    container.style.width = '300px'
    await expect.poll(() => container.querySelector('svg')!.getAttribute('width')).toBe('300')
    render(null, container)
    expect(container.childElementCount).toBe(0)
    container.remove()
  },
)

// At 300 pixels, seven names get 42 pixels each, room for three characters a line, so five
// characters take two lines. Ten names get 30, room for two, and are rotated.
test.each([
  ['on one line if they fit', ['建材事业部', '物流事业部'], ['建材事业部', '物流事业部'], false],
  ['in two lines', Array(7).fill('苏南建材部'), Array(7).fill('苏南\n建材部'), false],
  ['rotated if there is no room', Array(10).fill('运输调度部'), Array(10).fill('运输调度部'), true],
  ['as months', ['202511', '202512', '202601'], ['11月\n2025年', '12月', '1月\n2026年'], false],
  [
    'as months, without the first year if it has no room',
    ['2025-12', '2026-01'],
    ['12月', '1月\n2026年'],
    false,
  ],
])('categories are written %s', (_, categories, texts, rotated) => {
  const labels = fitLabels(categories, 300)
  // `map` passes the index as `place`, as if the first category were the first visible one.
  expect([categories.map(labels.textOf), !!labels.rotated]).toEqual([texts, rotated])
})

test('after a zoom each month keeps its name, and the first visible one has the year', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 390px; height: 320px'
  // Index and month number agree from 2026-01 on, so index 8 in the zoom below is August.
  const months = Array.from({ length: 13 }, (_, index) =>
    index ? `2026-${String(index).padStart(2, '0')}` : '2025-12',
  )
  const trend = { name: '采购', values: months.map((_, index) => index) }
  render(h(Chart, { option: multiLineChart(months, [trend], { from: '2026-05' }), label: '采购' }), container)
  const labels = () => [...container.querySelectorAll('text')].map(({ textContent }) => textContent)
  // 324 pixels for 13 months are about 25 each, below the 26 that "月" needs, so the labels are
  // bare numbers.
  await expect.poll(labels).toEqual(expect.arrayContaining(['5', '2026年', '12']))
  expect(labels()).not.toContain('1')

  // The user zooms in further, then turns the phone.
  const chart = charts.getInstanceByDom(container.querySelector<HTMLElement>('.chart')!)!
  chart.dispatchAction({ type: 'dataZoom', startValue: 8, endValue: 10 })
  await expect.poll(labels).not.toContain('7')
  // Listens before the resize, so that the event can't be missed. The width check ignores drawings
  // that finish at the old size.
  const drawn = new Promise<void>((resolve) =>
    chart.on('finished', () => chart.getWidth() === 700 && resolve()),
  )
  container.style.width = '700px'
  // Without this wait the next check could pass on the labels from before the resize.
  await drawn
  const shown = () => ['7', '8', '9', '10'].filter((month) => labels().includes(month))
  await expect.poll(shown).toEqual(['8', '9', '10'])
  render(null, container)
  container.remove()
})

test('values above neighbouring bars don’t overlap on a small phone', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; top: 0; left: 0; width: 296px; height: 240px'
  const months = ['1月', '2月', '3月', '4月', '5月', '6月']
  // Three digits, six months and two series give 36, above the limit of 30, so the values are
  // rotated.
  const bars = ['客户', '供应商'].map((name) => ({ name, values: months.map(() => 117) }))
  render(h(Chart, { option: labelledBarChart(months, bars), label: '客户' }), container)
  const labels = () =>
    [...container.querySelectorAll('text')].filter(({ textContent }) => textContent === '117')
  await expect.poll(() => labels()).toHaveLength(12)
  const boxes = labels().map((text) => text.getBoundingClientRect())
  // The order of the elements needn't be from left to right.
  boxes.sort((one, other) => one.left - other.left)
  // `container` is the index within the slice here, so `boxes[container]` is the left neighbour.
  boxes.slice(1).forEach(({ left }, container) => expect(left).toBeGreaterThan(boxes[container]!.right))
  render(null, container)
  container.remove()
})
