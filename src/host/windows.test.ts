/*
 * Opens small test pages in a mounted `PhoneScreen` and checks which windows result, in which
 * order, and which of them get events, answers, back presses and the go-ahead to load. All pages
 * share one view, which puts its `useWindow` result into `pages`; tests reach it with `own`, so
 * they first wait in `open` until that view is set up. The list of windows and their counter
 * outlive a test, so `beforeEach` notes the last number used and `afterEach` closes all windows
 * before it unmounts the app.
 */
import { createApp, defineComponent, h, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ask } from './dialogs'
import { page, type NoExtras } from './pages'
import { providePages } from './page-files'
import PhoneScreen from './PhoneScreen.vue'
import { useWindow } from './use-window'
import {
  closeWindows,
  fire,
  frontWindow,
  openPage,
  openWindows,
  pressBack,
  showTab,
  whenSeen,
  type AppWindow,
} from './windows'

interface Customer {
  custId?: string | number | null
  custName?: string
}
interface Answers {
  getSelectItems: object
}
const customer = page<Customer, { refresh: { name?: string } }>('test/customer', {
  key: ['custId'],
  file: 'test/page',
})
/**
 * Has the same window id as `customer`, so only the address keeps `openPage` from taking one for
 * the other.
 */
const otherCustomer = page<Customer>('test/other-customer', {
  key: ['custId'],
  id: 'customer',
  file: 'test/page',
})
const report = page<{ unit?: number }>('test/report', { file: 'test/page' })
/**
 * An empty key leaves nothing to compare, so any extras match an open window.
 */
const overview = page<{ tab?: number }>('test/overview', { key: [], file: 'test/page' })
const picker = page<NoExtras, object, Answers>('test/picker', { fresh: true, file: 'test/page' })

type Own = ReturnType<typeof useWindow<object, { refresh: { name?: string } }, Answers>>
/** The result of `useWindow` in each page, by the number of its window. */
const pages = new Map<number, Own>()
const ids = () => openWindows().map(({ id, number }) => `${id} ${number - before}`)
const own = (window: AppWindow) => pages.get(window.number)!

let before = 0
let leave: () => void
beforeEach(() => {
  before = 0
  openPage(picker)
  // The picker is `fresh` and so always takes a new number. If it gets 41, the first window of the
  // test is 42, and `ids` shows it as 1.
  before = frontWindow()!.number
  closeWindows(() => true)
  const view = defineComponent({
    setup() {
      // Assumes that the window being set up is the one in front. A page that is covered before
      // its view is set up would be noted under another window's number.
      pages.set(frontWindow()!.number, useWindow())
      return () => h('p')
    },
  })
  providePages({ 'test/page': async () => ({ default: view }) })
  const container = document.body.appendChild(document.createElement('div'))
  const app = createApp(PhoneScreen)
  app.mount(container)
  leave = () => {
    app.unmount()
    container.remove()
  }
})
afterEach(() => {
  closeWindows(() => true)
  leave()
})

/** Opens a page and waits until it has loaded. */
async function open(...args: Parameters<typeof openPage<object>>) {
  openPage(...args)
  const window = frontWindow()!
  // Entries of earlier tests stay in `pages` but can't end this wait too early, as window numbers
  // aren't used twice.
  await expect.poll(() => pages.has(window.number)).toBe(true)
  return window
}

test('openPage brings the window of the same record to the front, and opens a new one for any other', async () => {
  openPage(customer, { custId: 7, custName: 'A' })
  openPage(overview, { tab: 1 })
  openPage(customer, { custId: '7' }) // a number equals its text, and only `custId` is in the key
  expect(ids()).toEqual(['overview 2', 'customer 1'])

  openPage(customer, { custId: 8 })
  openPage(overview, { tab: 2 }) // with `key: []` extras don't count
  openPage(otherCustomer, { custId: 8 }) // another page with the same window id
  openPage(customer, { custId: null })
  openPage(customer, {}) // `null` equals a missing value
  openPage(customer, { custId: 7 }, { fresh: true })
  // Lowest first: 8 opened window 3, overview 2 came forward, and the other page became 4. `null`
  // opened 5, which `{}` only brought forward. `fresh` skipped window 1, so that stays at the
  // bottom and 7 opened again as 6.
  expect(ids()).toEqual(['customer 1', 'customer 3', 'overview 2', 'customer 4', 'customer 5', 'customer 6'])
})

test('without a key all extras are compared, and pickers always open a new window', () => {
  openPage(report, { unit: 1 })
  openPage(report, { unit: 2 })
  openPage(picker)
  openPage(report, { unit: 1 })
  openPage(picker)
  expect(ids()).toEqual(['report 2', 'picker 3', 'report 1', 'picker 4'])
})

test('a key can be inside a record, and a window can show several ids', async () => {
  const audit = page<{ record: { id: number; status: string } }>('test/audit', {
    key: ({ record }) => record.id,
    file: 'test/page',
  })
  openPage(audit, { record: { id: 1, status: 'new' } })
  openPage(audit, { record: { id: 1, status: 'old' } })
  const merged = await open(customer, { custId: 9 })
  // A list matches if one of its values does, so '12' below finds this window through its second
  // id.
  own(merged).shows({ custId: [9, 12] } as never)
  openPage(overview)
  openPage(customer, { custId: '12' })
  expect(ids()).toEqual(['audit 1', 'overview 3', 'customer 2'])
})

test('after its first save a form counts as the window of its record', async () => {
  const form = await open(customer, {})
  own(form).shows({ custId: 12 } as never)
  // Opens a second window: the form now shows 12, which no longer equals a missing id. The next
  // call must therefore pick the form from beneath it.
  openPage(customer, {})
  openPage(customer, { custId: 12 })
  expect(frontWindow()).toBe(form)
})

test('an event reaches all loaded windows of a page, each with its own copy of the details', async () => {
  const heard: object[] = []
  for (const custId of [1, 2]) {
    const window = await open(customer, { custId })
    own(window).on('refresh', (detail) => {
      heard.push(detail)
      detail.name = 'changed'
      if (custId === 1) throw new Error('one page fails')
    })
  }
  const failed = new Promise<string>((resolve) => {
    // Here `window` is the browser's own, as the constant in the loop is out of scope. `fireAt`
    // catches what a listener throws, so the error arrives only as this event.
    window.addEventListener('error', (event) => (event.preventDefault(), resolve(event.message)), {
      once: true,
    })
  })
  const detail = { name: 'A', gone: undefined }
  fire(customer, 'refresh', detail)
  fire(customer, 'refresh')
  // Two windows times two calls: the listener that throws doesn't keep the second window from
  // hearing the event.
  expect(heard).toHaveLength(4)
  expect(detail.name).toBe('A')
  expect(await failed).toContain('one page fails')
})

test('an answer goes to the window that opened the page', async () => {
  const answers: string[] = []
  for (const custId of [1, 2]) {
    own(await open(customer, { custId })).onAnswer(picker, 'getSelectItems', () =>
      answers.push(`customer ${custId}`),
    )
  }
  // Brings the first customer to the front, so that `openPage` notes it as the picker's `opener`.
  // Both customers listen, but only this one may hear the answer.
  openPage(customer, { custId: 1 })
  const asked = await open(picker)
  own(asked).answer('getSelectItems', {})
  expect(answers).toEqual(['customer 1'])
})

test('the back key closes the question, then the panel, then the page', async () => {
  const steps: string[] = []
  await open(overview)
  const form = await open(customer, { custId: 1 })
  own(form).onBack(() => steps.push('page'))
  // Added last, so it gets the key before the page's handler. It has to remove itself, or the
  // third press would end up here again.
  const closePanel = own(form).onBack(() => {
    steps.push('panel')
    closePanel()
  })
  const answer = ask({ text: '保存吗？' })
  await nextTick()
  for (let press = 0; press < 3; press++) pressBack()
  expect(await answer).toBe(-1)
  expect(steps).toEqual(['panel', 'page'])

  // The form's first handler is still registered and would take the next press too, so the form is
  // closed directly.
  closeWindows(({ id }) => id.includes('custom'))
  pressBack()
  pressBack()
  expect(ids()).toEqual([])
})

test('a hidden page loads its data when the user comes back to it, and a closed one never', async () => {
  const loads: string[] = []
  const load = (name: string, window: AppWindow) => void whenSeen(window, () => loads.push(name))
  // Gives the watcher in `whenSeen` and the code after its `await` time to run. Emptying `loads`
  // makes each check see only what was loaded since the last one.
  const settled = async () => {
    await nextTick()
    await nextTick()
    return loads.splice(0)
  }
  const frame = await open(overview)
  showTab(frame, report, 'one')
  const hidden = frame.tab!
  showTab(frame, report, 'two')
  const shown = frame.tab!
  load('frame', frame)
  load('tab', shown)
  // No waiting here: `whenSeen` calls `run` at once for a frame in front and for the tab it shows.
  expect(loads.splice(0)).toEqual(['frame', 'tab'])

  const middle = await open(customer, { custId: 1 })
  const top = await open(customer, { custId: 2 })
  for (const [name, window] of Object.entries({ frame, hidden, shown, middle, top })) load(name, window)
  expect(await settled()).toEqual(['top'])
  // Closing two pages at once doesn't load the one between.
  own(top).close()
  // Follows without an `await`, so the watchers first run when both are closed. `middle` is then
  // no longer alive and gives up, while `frame` and `shown` are in front.
  own(middle).close()
  expect(await settled()).toEqual(['frame', 'shown'])
  showTab(frame, report, 'one')
  expect(await settled()).toEqual(['hidden'])
})

test('`later` does nothing after its window was closed', async () => {
  const window = await open(overview)
  const step = vi.fn()
  own(window).later(1, step)
  own(window).close()
  // Has to outlast the delay given to `later`, or the check would pass without proving anything.
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(step).not.toHaveBeenCalled()
})
