import { dropAllAutosaves, dropAutosave } from './autosave'
import { reportLater } from './errors'
import { mustPark, park, parkedStepsOf } from './parked-windows'
import { frontWindow, inWindow, openWindows, tabsOf, windows, type AppWindow } from './window-list'

/** The window that the user is going back from: `closeWindow` parks it if it has unsaved input or a running save. */
let leaving: AppWindow | undefined

/** Closes a window for good, unless the user is just going back from it. */
export function closeWindow(window: AppWindow): void {
  const index = windows.indexOf(window)
  if (index < 0) return
  if (window === leaving && mustPark(window)) park(window)
  else {
    for (const part of [...tabsOf(window), ...parkedStepsOf(window)]) closeWindow(part)
    windows.splice(windows.indexOf(window), 1)
    // If the page wasn't drawn yet, the user hasn't seen his restored input: keep it for the next time.
    if (window.unsaved.size) dropAutosave(window.autosavedAs)
  }
  for (const question of [...window.questions]) question.answer(-1)
}

/** Closes all open windows that pass the test, for instance those with "logistics" in their id. */
export function closeWindows(test: (window: AppWindow) => boolean): void {
  for (const window of openWindows().filter(test)) closeWindow(window)
}

/** Call it when a save has ended: closes a parked window without unsaved input; any other stays parked for its full time. */
export function settleParked(window: AppWindow): void {
  if (!window.parkedUntil) return
  if (mustPark(window)) park(window)
  else closeWindow(window)
}

/** Deletes parked windows and stored input, since another user may sign in. */
export function discardLeftInput(): void {
  for (const window of windows.filter(({ parkedUntil }) => parkedUntil)) closeWindow(window)
  dropAllAutosaves()
}

/** Registers a handler for the back key; the newest one gets it. Returns a function that removes it. */
export function handleBackKey(window: AppWindow, run: () => void): () => void {
  window.backHandlers.push(run)
  return () => {
    const index = window.backHandlers.indexOf(run)
    if (index >= 0) window.backHandlers.splice(index, 1)
  }
}

/** The back key closes what is on top: a question, an image preview, an open panel, the page, or the frame of a tab. */
export function pressBack(window = frontWindow()): void {
  if (!window) return
  const question = window.questions[window.questions.length - 1]
  const back = window.backHandlers[window.backHandlers.length - 1]
  if (question) question.answer(-1)
  else if (window.preview) window.preview = undefined
  else if (back) leaveWindow(window, back)
  else if (window.frame) pressBack(window.frame)
  else leaveWindow(window)
}

/** Goes back from a window: it closes, and may be parked. A page can do something else first, see `handleBackKey`. */
export function leaveWindow(window: AppWindow, back = () => closeWindow(window)): void {
  const before = leaving
  leaving = window
  try {
    inWindow(window, back)
  } catch (error) {
    // Close the window although the page's handler has failed: the user must never get stuck.
    reportLater(error)
    closeWindow(window)
  } finally {
    leaving = before
  }
}
