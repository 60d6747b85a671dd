import { ref } from 'vue'
import { closeWindows } from './close-windows'

/** The user has quit the app. A page can't close its browser, so it shows a button that starts the app again. */
export const hasQuit = ref(false)

export function quit(): void {
  closeWindows(() => true)
  hasQuit.value = true
}

export const restart = () => location.reload()

/**
 * Calls `run` when the app goes to the background ("pause") or comes back ("resume"). Returns a function that stops it.
 */
export function onLife(run: (event: 'pause' | 'resume') => void): () => void {
  const tell = () => run(document.hidden ? 'pause' : 'resume')
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}

/**
 * Returns the text that a link in another app has passed as `?launch=…`, and removes it from the address, so that a
 * reload doesn't use it again.
 */
export function takeLaunchArguments(): string {
  const address = new URL(location.href)
  const launch = address.searchParams.get('launch') ?? ''
  address.searchParams.delete('launch')
  if (launch) history.replaceState(history.state, '', address)
  return launch
}

/** The app runs inside another site's frame (clickjacking). */
export const isFramed = () => window.top !== window
