import { closeToast } from 'vant'
import { frontWindow, closeWindows, openPage } from './host/windows'
import type { allExamples } from './all-examples'
import { login } from './api/session'
import { beginSession } from './common/session'
import { loadStartData } from './module/main/start-data'

/** Signs in without the screen, and loads what every page leans on. */
export async function signInAs(account: string): Promise<void> {
  const { token = '' } = await login({ userName: account, password: 'demo', pushClientId: '' })
  beginSession({ account, password: 'demo', token })
  await loadStartData()
}

/** Opens an example in place of all windows. */
export async function openExample({ page, account, getExtras }: (typeof allExamples)[number]): Promise<void> {
  closeWindows(() => true)
  await signInAs(account)
  const extras = await getExtras()
  closeToast(true)
  openPage(page, extras, { still: true })
}

/** What frames a page, and says nothing of whether it has content. */
const frame = '.page-head, .page-foot, [role=tablist], .van-search, .float-button'

const isContent = (element: Element) =>
  (element.matches('input, textarea, img, canvas, iframe') ||
    [...element.childNodes].some((node) => node instanceof Text && node.data.trim())) &&
  !element.closest(frame) &&
  element.checkVisibility()

/** How the page in front looks to the user: "ready", or what keeps it from that. */
export function pageState(): string {
  const window = document.querySelector(`[data-number="${frontWindow()?.number ?? ''}"]`)
  if (!window || window.querySelector('.window-problem .van-loading')) return 'not loaded'
  const problem = /页面出错了|尚未开放|重新加载|加载失败|记录不存在/.exec(window.textContent)
  if (problem) return problem[0]
  if (window.querySelector('.window-waits')) return 'waiting dialog'
  if (window.querySelector('.card-skeleton, .tile-grid[aria-busy=true]')) return 'grey shapes'
  return [...window.querySelectorAll('*')].some(isContent) ? 'ready' : 'empty'
}
