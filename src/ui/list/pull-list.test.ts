/*
 * Tests lists in a real DOM with touch events and layout. The first two tests mount a component
 * themselves, and empty and remove their container at the end, so that nothing stays for the next
 * test. The other two open a whole page and judge it by the number of requests sent to each path.
 */
import { expect, test, vi } from 'vitest'
import { h, render } from 'vue'
import { superviseList } from '@/module/itinerary/supervise-list/pages'
import { openAs } from '@tests/app'
import { isAsking, sentTo, turn } from '@tests/server'
import PullDown from './PullDown.vue'
import PullList from './PullList.vue'
import { usePagedList } from './use-paged-list'

const frame = () => new Promise(requestAnimationFrame)

/** Pulls the list down that contains the element. */
async function pull(target: Element) {
  // Waits a frame after each event, so that the page can react to one position of the finger
  // before the next one follows.
  const touch = async (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target, clientX: 100, clientY })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
    await frame()
  }
  await touch('touchstart', 50)
  for (const at of [60, 150, 250]) await touch('touchmove', at)
  await touch('touchend', 250)
}

test('a long list draws only the cards near the screen, and keeps its scroll position when it reloads', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  container.style.cssText = 'position: fixed; inset: 0; height: 600px'
  let state = '旧'
  const list = usePagedList(
    async () => ({
      count: 5000,
      totalPage: 1,
      list: Array.from({ length: 5000 }, (_, id) => ({ id, text: `${state}${id}` })),
    }),
    { size: 9999 },
  )
  // Heights vary, so that no position follows from a fixed card height: id 0 gets 30 pixels, id 1
  // gets 67, id 6 gets 30 + 222 % 200 = 52.
  const card = ({ row: { id, text } }: { row: { id: number; text: string } }) =>
    h('div', { class: 'card', style: { height: `${30 + ((id * 37) % 200)}px` } }, text)
  render(h(PullList<{ id: number; text: string }>, { list, empty: '' }, { default: card }), container)
  await expect.poll(() => container.textContent).toContain('旧0')
  const box = container.querySelector<HTMLElement>('.pull-list')!
  // Some browsers don't adjust the scroll position when the content above changes (scroll anchoring).
  box.style.overflowAnchor = 'none'
  const cards = () => [...container.querySelectorAll('.card')]
  /** Text and position of the topmost visible card. */
  const top = () => {
    // The container begins at the top of the viewport, so the first card that ends below 0 is the
    // topmost visible one. Cutting off the first character makes 旧12 and 新12 equal across the
    // reload.
    const first = cards().find((each) => each.getBoundingClientRect().bottom > 0)
    return [first?.textContent?.slice(1), Math.round(first?.getBoundingClientRect().top ?? 0)]
  }
  const scroll = async (by: number, times: number) => {
    const places = []
    for (let time = 0; time < times; time++) {
      box.scrollBy(0, by)
      await frame()
      await frame()
      places.push(top())
    }
    return places
  }

  const down = await scroll(700, 12)
  expect(cards().length).toBeLessThan(60)
  state = '新'
  await list.reload({ keep: true })
  await expect.poll(() => container.textContent).toContain('新')
  // The last of the twelve places is `down[11]`. Eleven steps back then pass `down[10]` to
  // `down[0]`, which is why the first eleven are compared in reverse.
  expect(top()).toEqual(down[11])
  // Scrolling back shows each card at the same position.
  expect(await scroll(-700, 11)).toEqual(down.slice(0, 11).reverse())

  box.scrollTo(0, box.scrollHeight)
  // The total height can change while cards near the end are drawn, so each attempt scrolls to
  // what is the end by then.
  await vi.waitFor(() => {
    box.scrollTo(0, box.scrollHeight)
    expect(container.textContent).toContain('新4999')
  })
  render(null, container)
  container.remove()
})

test('pulling down reloads a list, but not while it scrolls a table inside the list', async () => {
  const container = document.body.appendChild(document.createElement('div'))
  const reload = vi.fn(async () => {})
  const table = h('div', { style: 'height: 300px; overflow: auto' }, h('div', { style: 'height: 900px' }))
  render(h(PullDown, { list: { reload } }, { default: () => table }), container)
  const box = table.el as HTMLElement
  // The box can scroll by 900 - 300 = 600 pixels. At 400 there is content above, so the finger
  // moves the table; at 0 the same gesture pulls the list.
  box.scrollTo(0, 400)
  await pull(box)
  expect(reload).not.toHaveBeenCalled()
  box.scrollTo(0, 0)
  await pull(box)
  expect(reload).toHaveBeenCalledOnce()
  render(null, container)
  container.remove()
})

test('pulling down a list or its counts reloads both, a tapped count reloads only the list', async () => {
  const screen = await openAs('boss', superviseList)
  const loads = async () => {
    await expect.poll(isAsking).toBe(false)
    return ['crm/itviewSupervise/listPage', 'crm/cstmrInterviewApplication/getSuperviseStatistics'].map(
      (path) => sentTo(path).length,
    )
  }
  const figure = screen.getByRole('button', { name: /^督办中/ }).first()
  await expect.element(figure).toBeVisible()
  expect(await loads()).toEqual([1, 1])
  await pull(figure.element())
  // `isAsking` may still be false before the reload has begun, so the pair of numbers, list first
  // and counts second, is polled too.
  await expect.poll(loads).toEqual([2, 2])
  await figure.click()
  await expect.poll(loads).toEqual([3, 2])
  const row = screen.getByRole('row').nth(2)
  await expect.element(row).toBeVisible()
  await pull(row.element())
  await expect.poll(loads).toEqual([4, 3])
})

test('a list that failed while the user looked at its counts loads again when he opens it', async () => {
  const screen = await openAs('boss', superviseList)
  const figure = screen.getByRole('button', { name: /^督办中/ }).first()
  await expect.element(figure).toBeVisible()
  await expect.poll(isAsking).toBe(false)
  await turn('crm/itviewSupervise/listPage', 'fail')
  await pull(figure.element())
  await expect.poll(() => sentTo('crm/itviewSupervise/listPage')).toHaveLength(2)
  // The failure must have arrived before requests succeed again, otherwise the list might not be
  // in the failed state when its tab opens.
  await expect.poll(isAsking).toBe(false)
  await turn('', 'off')
  await screen.getByRole('tab', { name: /^督办列表/ }).click()
  await expect.poll(() => sentTo('crm/itviewSupervise/listPage')).toHaveLength(3)
  await expect.element(screen.getByText('加载失败，以下是之前的内容')).not.toBeInTheDocument()
})
