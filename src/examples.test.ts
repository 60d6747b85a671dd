import { expect, test, vi } from 'vitest'
import { hasPage } from '@/host/page-files'
import { frontWindow, openPage } from '@/host/windows'
import { signInAs } from '@tests/app'
import { isAsking } from '@tests/server'
import { allExamples } from './all-examples'
import { allPages } from './all-pages'

/** What frames a page, and says nothing of whether it has content. */
const frame = '.page-head, .page-foot, [role=tablist], .van-search, .float-button'

const hasContent = (element: Element) =>
  (element.matches('input, textarea, img, canvas, iframe') ||
    [...element.childNodes].some((node) => node instanceof Text && node.data.trim())) &&
  !element.closest(frame) &&
  element.checkVisibility()

/** What a page still has to do before it is ready. */
function open(): string | undefined {
  const window = document.querySelector(`[data-number="${frontWindow()?.number}"]`)
  if (!window || window.querySelector('.window-problem .van-loading')) return 'load'
  const [problem] = /页面出错了|尚未开放|重新加载|加载失败|记录不存在/.exec(window.textContent) ?? []
  if (problem) return `open without "${problem}"`
  if (isAsking()) return 'get its answers'
  if (window.querySelector('.card-skeleton, [aria-busy=true]')) return 'replace its grey shapes'
  if (window.querySelector('.window-waits')) return 'end its waiting dialog'
  if (![...window.querySelectorAll('*')].some(hasContent)) return 'show something'
  return undefined
}

for (const { address, page, account, getExtras } of allExamples) {
  test(`${address} opens`, async () => {
    await signInAs(account)
    openPage(page, await getExtras())
    await vi.waitFor(() => expect(open()).toBeUndefined(), { timeout: 5000, interval: 10 })
  })
}

test('every page has an example', () => {
  const shown = new Set(allExamples.map(({ page }) => page))
  const missing = allPages.filter((page) => hasPage(page.file) && !shown.has(page))
  expect(missing.map(({ address }) => address)).toEqual([])
})
