import { watch } from 'vue'
import { bringForward, isAlive, windows, type AppWindow } from './window-list'

// If the user goes back from unsaved input or a running save, the window is parked: hidden, but still alive. Opening the
// same page again brings it back.

/** How long (ms) a window stays parked, for a user who has tapped "back" by accident. */
const PARKED_FOR = 5 * 60 * 1000

/** The input that would be lost if the window closed now: `{ form: …, cards: … }`. */
export function unsavedInput(window: AppWindow): Record<string, object> {
  const parts = [...window.unsaved].map(([name, unsaved]) => [name, unsaved()] as const)
  return Object.fromEntries(parts.filter((part): part is [string, object] => !!part[1]))
}

export const hasUnsavedInput = (window: AppWindow) =>
  [...window.unsaved.values()].some((unsaved) => unsaved())

/** Call it before a page that has failed is drawn again: it then gets its unsaved input back. */
export function prepareRedraw(window: AppWindow): void {
  if (hasUnsavedInput(window)) window.restored = unsavedInput(window)
  window.unsaved.clear()
}

/** True while a save is running. Only saves block the page. */
export const isSaving = ({ waits }: AppWindow) => waits.some(({ blocks }) => blocks)

/**
 * The window with step 1 of a form, if this window is step 2. Step 2 keeps its input as long as step 1 exists, since the
 * user may go back to look at step 1.
 */
export const firstStepOf = ({ opener, number }: AppWindow): AppWindow | undefined =>
  opener && isAlive(opener) && opener.unsaved.size && opener.number < number ? opener : undefined

export const nextStepsOf = (window: AppWindow) => windows.filter((step) => firstStepOf(step) === window)
export const parkedStepsOf = (window: AppWindow) =>
  nextStepsOf(window).filter(({ parkedUntil }) => parkedUntil)

/** True if the window has to be parked instead of closed when the user goes back. */
export const mustPark = (window: AppWindow): boolean =>
  isSaving(window) || hasUnsavedInput(window) || parkedStepsOf(window).some(mustPark)

export function park(window: AppWindow): void {
  window.parkedUntil = firstStepOf(window) ? Infinity : Date.now() + PARKED_FOR
}

export function unpark(window: AppWindow, opener: AppWindow | undefined): void {
  // `{}` shows "已恢复上次填写的内容". Step 2 of a form needs no such message, and a running save shows its waiting dialog.
  window.restored = firstStepOf(window) || isSaving(window) ? undefined : {}
  window.parkedUntil = undefined
  window.settled = false
  window.opener = opener
  bringForward(window)
}

/** Waits until a parked window is opened again or closed. During a save it returns at once: the save needs the answer. */
export async function waitWhileParked(window: AppWindow): Promise<void> {
  const isHere = () => !window.parkedUntil || !isAlive(window)
  if (isHere() || isSaving(window)) return
  await new Promise<unknown>((resolve) => watch(isHere, resolve, { once: true }))
}
