import { createApp } from 'vue'
import 'vant/lib/index.css'
import './ui/style.css'
import { providePages, type PageFile } from './host/page-files'
import PhoneScreen from './host/PhoneScreen.vue'
import { leaveExpired } from './api/session'
import { afterUnauthorized } from './common/http'

/** Pages are the files in small letters; parts of a folder's own begin with a capital. */
const files = import.meta.glob<Awaited<ReturnType<PageFile>>>('./module/**/[a-z]*.vue')

const noted = () => {}

/** Puts the app on the screen, with no page open yet. Returns what takes it away again. */
export function startApp(place: string | Element): () => void {
  providePages(
    Object.fromEntries(
      Object.entries(files).map(([path, file]) => [path.slice('./module/'.length, -'.vue'.length), file]),
    ),
  )
  afterUnauthorized(leaveExpired)
  const screen = createApp(PhoneScreen)
  screen.mount(place)
  // iPhones show what is pressed only where somebody listens for touches.
  document.addEventListener('touchstart', noted, { passive: true })
  return () => screen.unmount()
}
