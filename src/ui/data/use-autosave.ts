import { watch } from 'vue'
import { storeAutosave, dropAutosave } from '@/host/autosave'
import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { nativeStorage } from '@/host/storage'
import {
  autosaveKeys,
  closeWindow,
  currentWindow,
  firstStepOf,
  inWindow,
  isAlive,
  nextStepsOf,
  openPage,
  unsavedInput,
  type AppWindow,
} from '@/host/windows'
import { app } from '@/common/app'

/** So long after the last change (ms) the input is stored. */
const PAUSE = 1000

const timers = new Map<AppWindow, ReturnType<typeof setTimeout>>()

/** Parts of pages that a restarted app doesn't bring back. */
const inMemory = new WeakSet<() => object | undefined>()

function storedParts(window: AppWindow): Record<string, object> {
  const parts = Object.entries(unsavedInput(window))
  return Object.fromEntries(parts.filter(([name]) => !inMemory.has(window.unsaved.get(name)!)))
}

/** A first step is stored for its second one, too: the user gets back to that one through the record of the first. */
const isStored = (window: AppWindow): boolean =>
  Object.keys(storedParts(window)).length > 0 || nextStepsOf(window).some(isStored)

/** Stores the unsaved input of a window at once, for instance before its save goes out. */
export function autosaveNow(window: AppWindow): void {
  clearTimeout(timers.get(window))
  timers.delete(window)
  // In another tab of the browser somebody has signed out or in: nothing of this user may stay.
  if (!isAlive(window) || (nativeStorage.get('token') ?? '') !== app.getToken()) return
  dropAutosave(window.autosavedAs)
  window.autosavedAs = undefined
  if (isStored(window)) {
    const { showing, unanswered, parkedUntil = Infinity } = window
    window.autosavedAs = autosaveKeys(window)
    const until = parkedUntil < Infinity ? parkedUntil : undefined
    storeAutosave(window.autosavedAs, { showing, unanswered, parts: storedParts(window) }, until)
  }
  const first = firstStepOf(window)
  if (first) autosaveNow(first)
}

function autosaveSoon(window: AppWindow): void {
  clearTimeout(timers.get(window))
  timers.set(window, setTimeout(autosaveNow, PAUSE, window))
}

// A phone may end an app that isn't in front.
onLife((event) => {
  if (event === 'pause') [...timers.keys()].forEach(autosaveNow)
})

function tellRestored({ restored, unanswered }: AppWindow): void {
  if (restored) toast(unanswered ? '上次的内容可能已提交，请核对' : '已恢复上次填写的内容')
}

/** Gives up what a form has restored, and opens it again as it was opened first. */
export function discardAutosave(window: AppWindow): void {
  closeWindow(window)
  const { page, openedWith, opener, id } = window
  inWindow(opener ?? window, () => openPage(page, openedWith, { fresh: true, still: true, id }))
}

/**
 * Keeps the unsaved input of a part of a page: for five minutes when the user goes back (the window is parked), and for a
 * day when the phone ends the app. `unsaved` returns the input, or `undefined` if all is saved; changes in it are stored
 * while the user types. The result is the input that an earlier run of the app has left. A page that closes itself, as
 * after its save or a tap on "取消", leaves nothing.
 */
export function useAutosave<Input extends object>(
  part: string,
  unsaved: () => Input | undefined,
  /** Set it to false where the input means nothing without the record that it was written for. */
  { afterRestart = true } = {},
): Input | undefined {
  const window = currentWindow()
  if (!window || !app.getToken()) return undefined
  if (!window.unsaved.size) {
    tellRestored(window)
    watch(
      () => window.restored,
      () => tellRestored(window),
    )
  }
  // A page may have several parts of the same kind.
  let name = part
  while (window.unsaved.has(name)) name += '+'
  window.unsaved.set(name, unsaved)
  if (afterRestart) {
    watch(
      () => JSON.stringify({ input: unsaved(), until: window.parkedUntil }),
      () => autosaveSoon(window),
    )
  } else inMemory.add(unsaved)
  const restored = window.restored?.[name]
  if (restored) autosaveSoon(window)
  return restored as Input | undefined
}
