import { ref } from 'vue'
import { closeWindows } from './windows'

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

/** What the app was launched with, for instance from a link in another app. */
export const launchArguments = () => Object.fromEntries(new URLSearchParams(location.search))
