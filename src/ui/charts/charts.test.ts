import { expect, test, vi } from 'vitest'
import { page as browser } from 'vitest/browser'
import { h, render } from 'vue'
import Chart from './Chart.vue'
import type { ChartOption } from './echarts'
import { lineBarChart, ringChart } from './options'

const evil = '<img src=x>'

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
])('names in a %s chart are text, also where it is touched', async (_, option, [x, y, shown]) => {
  const place = document.body.appendChild(document.createElement('div'))
  place.style.cssText = 'position: fixed; top: 0; left: 0; width: 390px; height: 220px; background: white'
  render(h(Chart, { option, label: '客户' }), place)
  // The first one also waits for the library to be built.
  await vi.waitFor(() => expect(place.querySelector('svg path')).toBeTruthy(), 5000)

  // While it still unfolds it isn't everywhere.
  const box = browser.elementLocator(place)
  await vi.waitFor(async () => {
    await box.hover({ position: { x: 1, y: 1 } })
    await box.hover({ position: { x, y } })
    expect(place.textContent).toContain(`${evil}${shown}`)
  }, 5000)
  expect(place.querySelector('img')).toBeNull()

  place.style.width = '300px'
  await vi.waitFor(() => expect(place.querySelector('svg')!.getAttribute('width')).toBe('300'))
  render(null, place)
  expect(place.childElementCount).toBe(0)
  place.remove()
})
