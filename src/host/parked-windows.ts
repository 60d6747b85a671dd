import { watch } from 'vue'
import { toast } from './toast'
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

const hasInputOnPage = (window: AppWindow) =>
  window.hasInput || [...window.unsaved.values()].some((unsaved) => unsaved())

export const hasUnsavedInput = (window: AppWindow) =>
  hasInputOnPage(window) || [...window.answers.values()].some(({ value }) => value)

const CHOICE = '[role=checkbox], [role=radio], [aria-pressed], .van-picker__confirm'
/** Searches, filters, sliders, buttons such as 关注, and the text of a question, which `askText` keeps. */
const NO_INPUT = '[type=search], [type=range], [data-filter], footer button, .van-dialog'

/**
 * Runs at every tap and every typed letter in a window. If the page has buttons at its bottom, whatever the user types or
 * chooses is input, and going back parks the window. On other pages it is a search or a filter.
 */
export function noteInput(window: AppWindow, { type, target, currentTarget }: Event): void {
  const control = (target as Element).closest(type === 'click' ? CHOICE : '*')
  if (window.hasInput || !control || control.closest(NO_INPUT)) return
  window.hasInput = !!(currentTarget as Element).querySelector(':scope > footer')
}

/** Call it when the input has been saved. */
export function forgetInput(window: AppWindow): void {
  window.hasInput = false
  window.answers.clear()
}

/** Call it before a page that has failed is drawn again: it then gets its unsaved input back. */
export function prepareRedraw(window: AppWindow): void {
  const input = unsavedInput(window)
  if (Object.keys(input).length) window.restored = input
  window.unsaved.clear()
  window.hasInput = false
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

/**
 * False if a window holds nothing but a text typed in a question, such as the reason for "驳回". The page then opens in
 * a new window, which gets the text and loads the record again: it may have changed in the meantime.
 */
export const mustComeBack = (window: AppWindow): boolean =>
  isSaving(window) || hasInputOnPage(window) || parkedStepsOf(window).length > 0

export function park(window: AppWindow): void {
  window.parkedUntil = firstStepOf(window) ? Infinity : Date.now() + PARKED_FOR
}

/** Tells the user that his input is back, after a restart of the app or an accidental "back". */
export const tellRestored = ({ unanswered }: AppWindow) =>
  toast(unanswered ? '上次的内容可能已提交，请核对' : '已恢复上次填写的内容')

/** Opens a parked window again. */
export function unpark(window: AppWindow, extras: object, opener: AppWindow | undefined): void {
  // Step 2 of a form needs no message, and a running save shows its waiting dialog.
  if (!firstStepOf(window) && !isSaving(window)) tellRestored(window)
  window.openedWith = extras
  window.isBack = true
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
