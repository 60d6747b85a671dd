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

/** The pages of the first screen. They come with the start, whose size must not follow the number of pages. */
const firstPages = {
  'default/defualt': async () => defualt,
  'login/login': async () => login,
  'main/main': async () => main,
  'main-chart/home-page': () => import('./module/main-chart/home-page.vue'),
}
const findPages = () => import('./all-page-files').then(({ pageFiles }) => pageFiles)

const noted = () => {}

/** A tap must not end in nothing where a later part of its step fails. What the device refuses is no fault. */
function tellOfError({ reason }: PromiseRejectionEvent) {
  if (reason instanceof Error && !(reason instanceof DOMException)) toast(PAGE_FAILED)
}

/** Puts the app on the screen, with no page open yet. Returns what takes it away again. */
export function startApp(place: string | Element): () => void {
  providePages(firstPages, findPages)
  afterUnauthorized(leaveExpired)
  const screen = createApp(PhoneScreen)
  // An error outside of all windows would end Vue's work on everything else that has changed.
  screen.config.errorHandler = reportLater
  addEventListener('unhandledrejection', tellOfError)
  screen.mount(place)
  // iPhones show what is pressed only where somebody listens for touches.
  document.addEventListener('touchstart', noted, { passive: true })
  return () => {
    removeEventListener('unhandledrejection', tellOfError)
    screen.unmount()
  }
}
