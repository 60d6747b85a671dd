import { watch } from 'vue'
import { dropAutosave, dropExpired, storeAutosave } from '@/host/autosave'
import { onLife } from '@/host/life'
import { nativeStorage } from '@/host/storage'
import {
  autosaveKeys,
  closeWindow,
  currentWindow,
  firstStepOf,
  inWindow,
  isAlive,
  leaveWindow,
  nextStepsOf,
  openPage,
  tellRestored,
  unsavedInput,
  windows,
  type AppWindow,
} from '@/host/windows'
import { app } from '@/common/app'

/** Debounce: the input is stored this long (ms) after its last change. */
const PAUSE = 1000

const timers = new Map<AppWindow, ReturnType<typeof setTimeout>>()

/** True if there is input to store, also in the second step of a form: the user reopens that one from the first step. */
const isStored = (window: AppWindow): boolean =>
  Object.keys(unsavedInput(window)).length > 0 || nextStepsOf(window).some(isStored)

/** Stores the unsaved input of a window at once, for instance before a save is sent. */
export function autosaveNow(window: AppWindow): void {
  clearTimeout(timers.get(window))
  timers.delete(window)
  // In another browser tab the user has signed out or another one has signed in: store nothing of this user.
  if (!isAlive(window) || (nativeStorage.get('token') ?? '') !== app.getToken()) return
  dropAutosave(window.autosavedAs)
  window.autosavedAs = undefined
  if (isStored(window)) {
    const { showing, unanswered, parkedUntil = Infinity } = window
    window.autosavedAs = autosaveKeys(window)
    const until = parkedUntil < Infinity ? parkedUntil : undefined
    storeAutosave(window.autosavedAs, { showing, unanswered, parts: unsavedInput(window) }, until)
  }
  const first = firstStepOf(window)
  if (first) autosaveNow(first)
}

function autosaveSoon(window: AppWindow): void {
  clearTimeout(timers.get(window))
  timers.set(window, setTimeout(autosaveNow, PAUSE, window))
}

// Phones may end an app in the background. Input that is stored again is kept for another day: otherwise it would expire
// in a form that stays open.
onLife(() => {
  windows.filter(({ unsaved }) => unsaved.size).forEach(autosaveNow)
  dropExpired()
})

/**
 * Opens a form again as it was opened at first. The button "重新填写" discards the input. "新建一份" is for a form whose record
 * is stored by now: with `keep` the form waits with all input until the user opens that record. `withTexts` moves the texts to
 * the new form; the photos belong to the stored record.
 */
export function startAgain(window: AppWindow, { keep = false, withTexts = false } = {}): void {
  const { page, openedWith, opener, id } = window
  const { form } = unsavedInput(window)
  const [key = ''] = autosaveKeys(window)
  if (keep) {
    // From now on the window is only found by its record.
    window.openedWith = { ...window.showing }
    leaveWindow(window)
    if (window.parkedUntil) window.parkedUntil = Infinity
    autosaveNow(window)
  } else closeWindow(window)
  if (withTexts && form)
    storeAutosave([key], { showing: { ...openedWith }, unanswered: false, parts: { form } })
  inWindow(opener ?? window, () => openPage(page, openedWith, { fresh: true, still: true, id }))
}

/**
 * Stores the unsaved input of a part of a page for a day, in case the phone ends the app. (Going back needs no call: see
 * `noteInput`.) `unsaved` returns the input, or `undefined` if all is saved; changes are stored while the user types. The
 * result is the input restored after a restart of the app. Nothing is kept when the page closes itself, after a save or by
 * "取消".
 */
export function useAutosave<Input extends object>(
  part: string,
  unsaved: () => Input | undefined,
): Input | undefined {
  const window = currentWindow()
  if (!window || !app.getToken()) return undefined
  if (!window.unsaved.size && window.restored) tellRestored(window)
  // A page may have several parts of the same kind.
  let name = part
  while (window.unsaved.has(name)) name += '+'
  window.unsaved.set(name, unsaved)
  watch(
    () => JSON.stringify({ input: unsaved(), until: window.parkedUntil }),
    () => autosaveSoon(window),
  )
  const restored = window.restored?.[name]
  if (restored) autosaveSoon(window)
  return restored as Input | undefined
}
