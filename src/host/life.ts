import { ref } from 'vue'
import { closeWindows } from './close-windows'

/** The app has been quit. A page can't close its browser, so it shows a way back in instead. */
export const hasQuit = ref(false)

export function quit(): void {
  closeWindows(() => true)
  hasQuit.value = true
}

export const restart = () => location.reload()

/** The app goes to the background ("pause") or comes back ("resume"). */
export function onLife(run: (event: 'pause' | 'resume') => void): () => void {
  const look = () => run(document.hidden ? 'pause' : 'resume')
  document.addEventListener('visibilitychange', look)
  return () => document.removeEventListener('visibilitychange', look)
}

/**
 * What the app was launched with by a link in another app, once: a browser finds it behind `?launch=`, where it must not
 * work again after a reload.
 */
export function takeLaunchArguments(): string {
  const address = new URL(location.href)
  const launch = address.searchParams.get('launch') ?? ''
  address.searchParams.delete('launch')
  if (launch) history.replaceState(history.state, '', address)
  return launch
}

/** Another page shows the app in a frame, where it could have the user tap what he doesn't see. */
export const isFramed = () => window.top !== window
