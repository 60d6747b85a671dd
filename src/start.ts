import { createApp } from 'vue'
import 'vant/lib/index.css'
import './ui/style.css'
import { toast } from './host/dialogs'
import { providePages, type PageFile } from './host/page-files'
import PhoneScreen from './host/PhoneScreen.vue'
import { PAGE_FAILED, reportLater } from './host/windows'
import { leaveExpired } from './api/session'
import { afterUnauthorized } from './common/http'

/** Pages are the files in small letters; parts of a folder's own begin with a capital. */
const files = import.meta.glob<Awaited<ReturnType<PageFile>>>('./module/**/[a-z]*.vue')

const noted = () => {}

/** A tap must not end in nothing where a later part of its step fails. What the device refuses is no fault. */
function tellOfError({ reason }: PromiseRejectionEvent) {
  if (reason instanceof Error && !(reason instanceof DOMException)) toast(PAGE_FAILED)
}

/** Puts the app on the screen, with no page open yet. Returns what takes it away again. */
export function startApp(place: string | Element): () => void {
  providePages(
    Object.fromEntries(
      Object.entries(files).map(([path, file]) => [path.slice('./module/'.length, -'.vue'.length), file]),
    ),
  )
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
