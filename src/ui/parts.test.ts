/*
 * Drives sheets, tabs, swipes, requests and searches in a real browser and checks what the user
 * would then see. `openWith` registers a small page, opens it and hands back its window; the tests
 * then change refs, press the back key or send touch events built by `touch`. The refs belong to
 * the test, so it plays the part of the page that owns the selected tab or the open sheet.
 * Animations and loading take time, hence the polls before a result is read.
 */
import { defineComponent, h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { page as browser } from 'vitest/browser'
import { providePages } from '@/host/page-files'
import { page } from '@/host/pages'
import { closeWindow, frontWindow, isOpen, openPage, pressBack } from '@/host/windows'
import { RequestFailure } from '@/common/http'
import BottomSheet from './BottomSheet.vue'
import QueryPanel from './input/QueryPanel.vue'
import SearchSheet from './input/SearchSheet.vue'
import PageFrame from './PageFrame.vue'
import CardTabs from './tabs/CardTabs.vue'
import PageTabs from './tabs/PageTabs.vue'
import { askServer } from './data/requests'
import { useRecord } from './data/use-record'

/** Opens a page that draws what `setup` returns. */
async function openWith(setup: () => () => unknown) {
  // A new address for each call keeps the pages of different tests apart.
  const address = `test/part-${Math.random()}`
  providePages({ [address]: async () => ({ default: defineComponent({ setup }) }) })
  openPage(page(address))
  const window = frontWindow()!
  // The page counts as drawn once its window contains a `p`. Whatever `setup` draws must therefore
  // include one, if only an empty `h('p')`; otherwise this poll runs into its time limit.
  await expect.poll(() => document.querySelector(`[data-number="${window.number}"] p`)).not.toBeNull()
  return window
}

test('the back key closes an open sheet; after the sheet is removed it closes the page', async () => {
  const shown = ref(true)
  const there = ref(true)
  const window = await openWith(() => () => [
    h('p'),
    there.value &&
      h(BottomSheet, { modelValue: shown.value, 'onUpdate:modelValue': (now) => (shown.value = now) }),
  ])
  // Nothing is awaited before the check: the sheet has to report its closing during the key press
  // itself.
  pressBack()
  expect([shown.value, isOpen(window)]).toEqual([false, true])
  // The sheet is removed while it is open, without being closed first. Each change needs its own
  // `nextTick`: drawn together, they would remove the sheet without ever opening it again.
  shown.value = true
  await nextTick()
  there.value = false
  await nextTick()
  pressBack()
  expect(isOpen(window)).toBe(false)
})

test('a tab that the page selects right after a tap stays selected', async () => {
  const shown = ref('a')
  const tabs = ['a', 'b', 'c'].map((name) => ({ name, title: `tab ${name}` }))
  await openWith(() => () => [
    h('p'),
    h(PageTabs, { tabs, modelValue: shown.value, 'onUpdate:modelValue': (now = '') => (shown.value = now) }),
  ])
  // Lets `count` frames pass; with 0 it goes on without waiting for one.
  const frames = async (count: number) => {
    while (count--) await new Promise(requestAnimationFrame)
  }
  // The page makes its own choice 0 to 3 frames after the tap, so that it falls into different
  // moments of the change of tabs. The 8 frames afterwards give late work of the tap time to put
  // "b" back, which would be the error. `wait` is part of the comparison so that a failure names
  // its case.
  for (const wait of [0, 1, 2, 3]) {
    document.querySelector<HTMLElement>('[role="tab"]:nth-child(2)')!.click()
    await frames(wait)
    expect(shown.value).toBe('b')
    shown.value = 'c'
    await frames(8)
    const selected = document.querySelector('[role="tab"][aria-selected="true"]')!.textContent
    expect([wait, shown.value, selected]).toEqual([wait, 'c', 'tab c'])
  }
})

/** Fires a touch event with one finger for each distance from the left. */
function touch(type: string, target: Element, ...fingers: number[]) {
  // All fingers lie at the same height, so moves are purely horizontal. Without fingers both lists
  // are empty, and a `touchend` then carries no position.
  const touches = fingers.map((clientX, identifier) => new Touch({ identifier, target, clientX, clientY: 9 }))
  const event = { touches, changedTouches: touches, bubbles: true, cancelable: true }
  target.dispatchEvent(new TouchEvent(type, event))
}

test('a swipe to the right closes a page that allows it', async () => {
  const window = await openWith(
    () => () => h(PageFrame, { title: 'the title', swipe: true }, () => h('p', 'text')),
  )
  const swipe = (from: number, to: number) => {
    const target = browser.getByText('text').element()
    touch('touchstart', target, from)
    touch('touchend', target, to)
    return isOpen(window)
  }
  // The order matters, because the last swipe closes the page. 150 px to the left and 20 px to the
  // right leave it open; 150 px to the right is enough.
  expect([swipe(200, 50), swipe(50, 70), swipe(50, 200)]).toEqual([true, true, false])
})

/** Opens two tabs; the first one contains a wide table. */
async function openTabs(first = 'a') {
  const shown = ref(first)
  const tabs = ['a', 'b'].map((name) => ({ name, title: `tab ${name}` }))
  // The inner box is wider than a phone's screen, so the outer one can scroll sideways and needs
  // the swipe for itself.
  const wide = h('div', { style: 'overflow: auto' }, h('div', { style: 'width: 900px' }, 'wide'))
  await openWith(() => () => [
    h('p'),
    h(
      PageTabs,
      { tabs, modelValue: shown.value, 'onUpdate:modelValue': (now = '') => (shown.value = now) },
      { a: () => [h('i', 'first'), wide], b: () => h('i', 'second') },
    ),
  ])
  return shown
}

test('a swipe opens the next tab, but not on a wide table, and not beyond the first tab', async () => {
  const shown = await openTabs()
  // A negative `way` goes to the left: -190 moves the finger from 200 over 181 and 105 to 10. The
  // end has no position, so the tabs must decide by the last move.
  const swipe = async (text: string, way: number) => {
    const target = browser.getByText(text).element()
    touch('touchstart', target, 200)
    for (const share of [0.1, 0.5, 1]) touch('touchmove', target, 200 + way * share)
    touch('touchend', target)
    await expect.poll(() => document.getAnimations()).toEqual([])
    return shown.value
  }
  // No tab lies before the first one, so a swipe to the right changes nothing.
  expect(await swipe('first', 190)).toBe('a')
  expect(await swipe('wide', -190)).toBe('a')
  expect(await swipe('first', -190)).toBe('b')
  await expect.element(browser.getByText('second')).toBeVisible()
  await expect.element(browser.getByText('first')).not.toBeVisible()
  expect(await swipe('second', 190)).toBe('a')
})

test('a swipe changes the inner tabs, and a swipe from the right edge only opens the filter', async () => {
  const [outer, inner] = [ref('a'), ref('c')]
  const named = (...names: string[]) => names.map((name) => ({ name, title: `tab ${name}` }))
  const innerTabs = () =>
    h(
      CardTabs,
      {
        swipe: true,
        tabs: named('c', 'd'),
        modelValue: inner.value,
        'onUpdate:modelValue': (now = '') => (inner.value = now),
      },
      { c: () => h('p', 'inside') },
    )
  const window = await openWith(() => () => [
    h(
      PageFrame,
      { title: 'the title' },
      {
        action: () => h(QueryPanel, { modelValue: {}, fields: [], title: 'the filter', draggable: true }),
        default: () =>
          h(
            PageTabs,
            {
              tabs: named('a', 'b'),
              modelValue: outer.value,
              'onUpdate:modelValue': (now = '') => (outer.value = now),
            },
            { a: innerTabs },
          ),
      },
    ),
  ])
  // Here a positive `way` goes to the left, unlike in the test before.
  const drag = async (from: number, way: number) => {
    const target = browser.getByText('inside').element()
    touch('touchstart', target, from)
    for (const share of [0.1, 0.5, 1]) touch('touchmove', target, from - way * share)
    touch('touchend', target)
    await expect.poll(() => document.getAnimations()).toEqual([])
    return [outer.value, inner.value]
  }
  const filter = browser.getByRole('heading', { name: 'the filter' })
  // 5 px from the edge the drag belongs to the filter, and neither the outer nor the inner tabs
  // may react. The click on its heading then closes it; it must be gone before the next drag,
  // which checks that it stays away.
  expect(await drag(innerWidth - 5, 200)).toEqual(['a', 'c'])
  await filter.click()
  await expect.element(filter).not.toBeInTheDocument()
  // 60 px from the edge is far enough inside for the tabs. The inner ones take the swipe, and the
  // outer ones stay at "a".
  expect(await drag(innerWidth - 60, 200)).toEqual(['a', 'd'])
  await expect.element(filter).not.toBeInTheDocument()

  await browser.getByRole('heading', { name: 'the title' }).click()
  expect(isOpen(window)).toBe(false)
})

// Each case happens after the finger has dragged the second tab 190 px towards the first. Going
// back or adding a finger cancels the change; removing the touched element doesn't, so the first
// tab opens.
test.each<[string, (target: Element) => void, string]>([
  ['returns to where it started', (target) => touch('touchmove', target, 200), 'b'],
  ['is joined by a second one', (target) => touch('touchstart', target, 390, 50), 'b'],
  ['touches an element that is removed', (target) => target.remove(), 'a'],
])('no tab stops half-way when the finger %s', async (_, happens, name) => {
  const shown = await openTabs('b')
  const target = browser.getByText('second').element()
  touch('touchstart', target, 200)
  touch('touchmove', target, 390)
  happens(target)
  await nextTick()
  // In the last case the target is no longer in the document, so this event doesn't bubble to the
  // tabs. They have to learn of the end in another way than through their own element.
  touch('touchend', target)
  const panels = () =>
    [...document.querySelectorAll<HTMLElement>('.page-tab')].map(
      ({ style }) => style.display + style.transform,
    )
  // Reads the inline styles: the selected panel must have neither `display` nor `transform` left,
  // and the other one only `display: none`. A tab stuck half-way would still have a `transform`.
  await expect.poll(() => panels()).toEqual(name === 'a' ? ['', 'none'] : ['none', ''])
  expect(shown.value).toBe(name)
})

test('a request returns undefined if its page was closed meanwhile', async () => {
  let answer!: (value: number) => void
  let result: Promise<number | undefined>
  const window = await openWith(() => {
    // The request starts in `setup`, which ties it to this page's window.
    result = askServer(() => new Promise<number>((resolve) => (answer = resolve)))
    return () => h('p')
  })
  // The window closes first, so the 5 arrives for a page that is gone and must be dropped.
  closeWindow(window)
  answer(5)
  expect(await result!).toBeUndefined()
})

test('a deleted record disappears, and a text in place of a record counts as a failure', async () => {
  // Each load takes the next answer: the first one comes without a call of `reload`, the other
  // three with one each. `as never` lets the text past the type check, as a server's error page
  // would get past it.
  const answers = [{ id: 1 }, null, 'Service Unavailable' as never, { id: 2 }]
  const loaded = useRecord(async () => answers.shift() as { id: number } | null)
  await expect.poll(() => loaded.state.value).toBe('ready')
  await loaded.reload()
  expect([loaded.state.value, loaded.record.value]).toEqual(['missing', undefined])
  await loaded.reload()
  expect([loaded.state.value, loaded.record.value]).toEqual(['failed', undefined])
  await loaded.reload()
  expect([loaded.state.value, loaded.record.value]).toEqual(['ready', { id: 2 }])
})

test('a search shows only results for its text, and after a failure a tap tries again', async () => {
  let fails = true
  const find = async ({ text, pageNo }: { text: string; pageNo: number }) => {
    // `fails` is read at each request, so switching it decides how the next one ends.
    if (fails) throw new RequestFailure('error')
    const list = Array.from({ length: 10 }, (_, row) => ({
      value: row,
      text: `${text || '全'}${pageNo}-${row}`,
    }))
    return { list, count: 20, totalPage: 2 }
  }
  const shown = ref(false)
  await openWith(() => () => [
    h('p'),
    h(SearchSheet, { label: '客户', find, lead: { value: '', text: '全部' }, shown: shown.value }),
  ])
  shown.value = true
  const text = (words: string) => browser.getByText(words, { exact: true })
  const retry = browser.getByRole('button', { name: '加载失败，点此重试' })
  await expect.element(retry).toBeVisible()
  // The leading option doesn't come from `find` and shows even though loading failed.
  await expect.element(text('全部')).toBeVisible()
  fails = false
  await retry.click()
  await expect.element(text('全1-0')).toBeVisible()

  fails = true
  const list = document.querySelector('.choice-list')!
  // Scrolling to the end requests page 2. Its failure must leave the rows of page 1 in place.
  list.scrollTo(0, list.scrollHeight)
  await expect.element(retry).toBeInTheDocument()
  await expect.element(text('全1-0')).toBeInTheDocument()
  fails = false
  await retry.click()
  // This is the last row of page 2: the retry repeated the failed page instead of starting again.
  await expect.element(text('全2-9')).toBeInTheDocument()

  fails = true
  await browser.getByPlaceholder('搜索').fill('钢')
  // Rows for the old text must go even though the new request fails; otherwise they would pass for
  // results of "钢".
  await expect.element(text('全1-0')).not.toBeInTheDocument()
  await expect.element(retry).toBeVisible()
  fails = false
  await retry.click()
  await expect.element(text('钢1-0')).toBeVisible()
})
