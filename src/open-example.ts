import { closeToast } from 'vant'
import { frontWindow, closeWindows, openPage } from './host/windows'
import type { allExamples } from './all-examples'
import { login } from './api/session'
import { beginSession } from './common/session'
import { loadStartData } from './module/main/start-data'

/** Signs in without the sign-in page, and loads the data that all pages need. */
export async function signInAs(account: string): Promise<void> {
  const { token = '' } = await login({ userName: account, password: 'demo', pushClientId: '' })
  beginSession({ account, password: 'demo', token })
  await loadStartData()
}

/** Closes all windows, signs in, and opens an example. */
export async function openExample({ page, account, getExtras }: (typeof allExamples)[number]): Promise<void> {
  closeWindows(() => true)
  await signInAs(account)
  const extras = await getExtras()
  closeToast(true)
  openPage(page, extras, { still: true })
}

/** Parts that a page also has while it is empty. */
const frame = '.page-head, .page-foot, [role=tablist], .van-search, .float-button'

const isContent = (element: Element) =>
  (element.matches('input, textarea, img, canvas, iframe') ||
    [...element.childNodes].some((node) => node instanceof Text && node.data.trim())) &&
  !element.closest(frame) &&
  element.checkVisibility()

/** State of the page in front as the user sees it: "ready", or the reason why it isn't, such as "加载失败" or "empty". */
export function pageState(): string {
  const window = document.querySelector(`[data-number="${frontWindow()?.number ?? ''}"]`)
  if (!window || window.querySelector('.window-problem .van-loading')) return 'not loaded'
  const problem = /页面出错了|尚未开放|重新加载|加载失败|记录不存在/.exec(window.textContent)
  if (problem) return problem[0]
  if (window.querySelector('.window-waits')) return 'waiting dialog'
  if (window.querySelector('.card-skeleton, .tile-grid[aria-busy=true]')) return 'grey shapes'
  return [...window.querySelectorAll('*')].some(isContent) ? 'ready' : 'empty'
}
