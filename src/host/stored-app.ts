import { restart } from './life'
import { hasUnsavedInput } from './parked-windows'
import { windows } from './window-list'

// A service worker stores the delivered app on the phone, see `src/worker.js`.

/**
 * Looks for a new version and loads it in the background; the next start has it. Development and sample builds store nothing.
 */
export async function storeNewestVersion(): Promise<void> {
  if (!import.meta.env.PROD || import.meta.env.VITE_SAMPLE === '1') return
  try {
    await (await navigator.serviceWorker.register('worker.js')).update()
  } catch {
    // No network, or no HTTPS: the next call tries again.
  }
}

/** Restarts the app if a newer version is stored and no window has unsaved input. Returns true if it does. */
export async function restartIfUpdated(): Promise<boolean> {
  if (windows.some(hasUnsavedInput) || !(await isUpdated())) return false
  restart()
  return true
}

const storedPage = async () => (await caches.match('./'))?.text()

async function isUpdated(): Promise<boolean> {
  // If the phone can't read its storage, signing in goes on after a second.
  const soon = new Promise<undefined>((resolve) => setTimeout(resolve, 1000))
  const html = await Promise.race([storedPage().catch(() => undefined), soon])
  return !!html && isOtherVersion(html)
}

/** Asks the server whether it has another version. The files of this one may be gone there. */
export async function isReplaced(): Promise<boolean> {
  try {
    const answer = await fetch('./', { cache: 'reload' })
    return answer.ok && isOtherVersion(await answer.text())
  } catch {
    return false
  }
}

/** Starts the server's version, also if an older one is stored. */
export const restartFromServer = () => location.replace('./?reload')

/** Whether this index.html names another start script than the one that is running. */
const isOtherVersion = (html: string) =>
  !html.includes(document.querySelector('script[src]')?.getAttribute('src') ?? '')
