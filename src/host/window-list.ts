import { hasInjectionContext, inject, shallowReactive, watch, type InjectionKey, type Ref } from 'vue'
import type { Page } from './pages'

/** One open page. Windows share no data: extras, events and answers reach them as copies. */
export interface AppWindow {
  /** Counts up from 1, in the order in which windows opened. */
  readonly number: number
  /** The page's id, unless `openPage` was given another. Several windows may have the same. */
  readonly id: string
  readonly page: Page
  /** The page's parameters: `openedWith`, changed by the values that autosave has restored. */
  readonly extras: object
  /** The values that the window shows now. They start as its extras and follow the page, see `shows` of `useWindow`. */
  showing: Record<string, unknown>
  /** The extras as last passed to `openPage`, without restored values. */
  openedWith: object
  /** The user has gone back from unsaved input, or the phone has ended the app, and he has opened the page again. */
  isBack: boolean
  /** The user has typed or chosen something that isn't saved yet, see `noteInput`. */
  hasInput: boolean
  /** Texts that the user has typed in questions and not yet saved, by question, see `askText`. */
  readonly answers: Map<string, Ref<string>>
  /** Returns the unsaved input of each form or other part of the page; `undefined` if all is saved. */
  readonly unsaved: Map<string, () => object | undefined>
  /** Restored input, by the same parts. */
  restored?: Record<string, object>
  /** A save was sent and not answered, so the server may have the input already. */
  unanswered: boolean
  /** The keys under which its input is stored, see `useAutosave`. */
  autosavedAs?: string[]
  /** Until when (ms) a parked window is kept: the user has gone back from unsaved input or a running save. */
  parkedUntil?: number
  opener?: AppWindow
  /** The frame that this window is a tab of. */
  readonly frame?: AppWindow
  /** The tab that this frame shows. */
  tab?: AppWindow
  /** Drawn turned by 90 degrees, for wide tables. */
  landscape: boolean
  /** Opens without the slide animation. */
  readonly still: boolean
  /** Its opening animation has ended, so the windows beneath may be hidden. */
  settled: boolean
  /** Images shown over the page. */
  preview?: { images: string[]; start: number }
  /** Waiting dialogs; the newest one is shown. */
  readonly waits: Waiting[]
  readonly questions: Question[]
  /** Event listeners, by the name of the event. */
  readonly listeners: Map<string, Set<Listener>>
  /** Handlers of the back key; the newest one gets it. */
  readonly backHandlers: (() => void)[]
}

export interface Waiting {
  text: string
  /** Ignores all taps below the header. Only saves do this. */
  blocks: boolean
}

export interface Question {
  title: string
  text: string
  buttons: string[]
  /** Adds a text field, filled in with `text`. */
  entry?: { text: Ref<string>; placeholder: string }
  /** Closes the question: `index` is the tapped button, or -1 for the back key. */
  answer(index: number): void
}

type Listener = (detail: never) => void

export const windowKey: InjectionKey<AppWindow> = Symbol('window')

/** All windows, tabs and parked ones included, in the order in which they opened or last came to the front. */
export const windows = shallowReactive<AppWindow[]>([])

/** The windows above each other, lowest first, without tabs (see `tabsOf`) and parked windows. */
export const openWindows = () => drawnWindows().filter((window) => !window.parkedUntil)

/** Open and parked windows: both keep their elements. */
export const drawnWindows = () => windows.filter((window) => !window.frame)

export const tabsOf = (frame: AppWindow) => windows.filter((window) => window.frame === frame)

/** True for open and parked windows: answers and events still reach them. */
export const isAlive = (window: AppWindow) => windows.includes(window)

/** The user can get to the window by going back. */
export const isOpen = (window: AppWindow) => isAlive(window) && !window.parkedUntil

/** The window that the user sees; in a frame, its tab. */
export function frontWindow(): AppWindow | undefined {
  const top = openWindows().pop()
  return top?.tab ?? top
}

/** True for the window in front; in a frame, for both the frame and its tab. */
export function isSeen(window: AppWindow): boolean {
  const top = openWindows().pop()
  return window === top || window === top?.tab
}

/**
 * Calls `run` at once if the user sees the window, otherwise when he comes back to it. Pages load their data through this,
 * so that hidden ones send no requests.
 */
export async function whenSeen(window: AppWindow | undefined, run: () => unknown): Promise<void> {
  if (window && !isSeen(window)) {
    await new Promise<unknown>((resolve) => {
      watch(() => isSeen(window) || !isAlive(window), resolve, { once: true })
    })
    if (!isAlive(window)) return
  }
  await run()
}

export function bringForward(window: AppWindow): void {
  windows.splice(windows.indexOf(window), 1)
  windows.push(window)
}

let acting: AppWindow | undefined
let overtaken = false

/** True during a `late` step whose window is closed or covered: `openPage` then does nothing. */
export const isOvertaken = () => overtaken

/**
 * Runs `run` for a window: its dialogs and pages belong to that window. Use `late` after a request: if the user has gone
 * elsewhere, `openPage` does nothing, and if the window was closed, dialogs appear in the front window.
 */
export function inWindow<Result>(
  window: AppWindow | undefined,
  run: () => Result,
  { late = false } = {},
): Result {
  const before = { acting, overtaken }
  acting = late && window && !isOpen(window) ? undefined : window
  overtaken = late && !!window && !isSeen(window)
  try {
    return run()
  } finally {
    ;({ acting, overtaken } = before)
  }
}

/**
 * The window that the running code belongs to. **Call it before the first `await`**: afterwards it returns the window in
 * front, which may be another one.
 */
export function currentWindow(): AppWindow | undefined {
  return acting ?? (hasInjectionContext() ? inject(windowKey, undefined) : undefined) ?? frontWindow()
}
