import { createApp } from 'vue'
import 'vant/lib/index.css'
import './ui/style.css'
import { toast } from './host/dialogs'
import { providePages } from './host/page-files'
import PhoneScreen from './host/PhoneScreen.vue'
import { PAGE_FAILED, reportLater } from './host/errors'
import { leaveExpired } from './api/session'
import { afterUnauthorized } from './common/http'
import * as defualt from './module/default/defualt.vue'
import * as login from './module/login/login.vue'
import * as main from './module/main/main.vue'

/** Pages of the first screen, in the start script. All other pages load later, so that the start script stays small. */
const firstPages = {
  'default/defualt': async () => defualt,
  'login/login': async () => login,
  'main/main': async () => main,
  'main-chart/home-page': () => import('./module/main-chart/home-page.vue'),
}
const findPages = () => import('./all-page-files').then(({ pageFiles }) => pageFiles)

/**
 * Shows a toast if the code behind a tap fails after an `await`, so that the tap doesn't seem to be ignored. Refusals of the
 * browser (`DOMException`), such as a missing permission, are no errors of the app.
 */
function showError({ reason }: PromiseRejectionEvent) {
  if (reason instanceof Error && !(reason instanceof DOMException)) toast(PAGE_FAILED)
}

/** Starts the app without opening a page. Returns a function that removes it. */
export function startApp(container: string | Element): () => void {
  providePages(firstPages, findPages)
  afterUnauthorized(leaveExpired)
  const screen = createApp(PhoneScreen)
  // Throw errors of a component later: otherwise Vue stops updating the other components.
  screen.config.errorHandler = reportLater
  addEventListener('unhandledrejection', showError)
  screen.mount(container)
  // iPhones apply `:active` styles only if the page has a touch listener.
  document.addEventListener('touchstart', () => {}, { passive: true })
  return () => {
    removeEventListener('unhandledrejection', showError)
    screen.unmount()
  }
}
