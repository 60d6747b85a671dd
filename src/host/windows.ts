import {
  hasInjectionContext,
  inject,
  markRaw,
  shallowReactive,
  watch,
  type InjectionKey,
  type Ref,
} from 'vue'
import { dropAllAutosaves, dropAutosave, takeAutosave } from './autosave'
import { copy } from './copy'
import { reportLater } from './errors'
import type { Page } from './pages'

/** One open window. Windows share nothing but what they hand each other by value. */
export interface AppWindow {
  readonly number: number
  readonly id: string
  readonly page: Page
  readonly extras: object
  /** What the window shows now. It starts as its extras and follows the page, see `shows` of `useWindow`. */
  showing: Record<string, unknown>
  /** The extras as passed to `openPage`, without restored values. Used to start a form again (重新填写). */
  readonly openedWith: object
  /** What each form or other part of the page would lose if the window closed now; `undefined` if all is saved. */
  readonly unsaved: Map<string, () => object | undefined>
  /** Input that the page found again when it opened or came back, by the same parts. */
  restored?: Record<string, object>
  /** A save went out and no answer has come, so the server may have the input already. */
  unanswered: boolean
  /** The keys under which its input is stored, see `useAutosave`. */
  autosavedAs?: string[]
  /** Until when (ms) the window is kept out of sight: the user has gone back from unsaved input or a running save. */
  parkedUntil?: number
  opener?: AppWindow
  /** The frame that this window is a tab of. */
  readonly frame?: AppWindow
  /** The tab that this frame shows. */
  tab?: AppWindow
  /** Drawn turned by 90 degrees, for what is wider than high. */
  landscape: boolean
  /** Opens without an animation. */
  readonly still: boolean
  /** Its opening animation has ended, so what lies beneath may be hidden. */
  settled: boolean
  /** Pictures shown over the page. */
  preview?: { images: string[]; start: number }
  readonly waits: Waiting[]
  readonly questions: Question[]
  readonly hearers: Map<string, Set<Hearer>>
  readonly backs: (() => void)[]
}

export interface Waiting {
  text: string
  blocks: boolean
}

export interface Question {
  title: string
  text: string
  buttons: string[]
  /** Asks for a text too, which begins as given. */
  entry?: { text: Ref<string>; placeholder: string }
  answer(index: number): void
}

type Hearer = (detail: never) => void

export interface OpenOptions {
  /** Open a new window even where one shows the same already. */
  fresh?: boolean
  id?: string
  /** Takes the place of the opener without sliding in. */
  still?: boolean
  /** A window that comes forward loads again, unless it holds what the user has typed. */
  reload?: boolean
}

/** Extras may be left out where the page needs none. */
export type OpenArguments<Extras> =
  Record<never, never> extends Extras
    ? [extras?: Extras, options?: OpenOptions]
    : [extras: Extras, options?: OpenOptions]

export const windowKey: InjectionKey<AppWindow> = Symbol('window')

/** All windows, tabs and parked ones included, in the order in which they opened or last came forward. */
const windows = shallowReactive<AppWindow[]>([])
let opened = 0

/** The windows that lie over each other, lowest first. Tabs lie in their frame, see `tabsOf`. */
export const openWindows = () => drawnWindows().filter((window) => !window.parkedUntil)

/** Open and parked windows: both keep their elements. */
export const drawnWindows = () => windows.filter((window) => !window.frame)

/** The window hasn't been closed for good: answers and events still reach it. */
export const isAlive = (window: AppWindow) => windows.includes(window)

/** The user can get to the window by going back. */
export const isOpen = (window: AppWindow) => isAlive(window) && !window.parkedUntil

export function frontWindow(): AppWindow | undefined {
  const top = openWindows().pop()
  return top?.tab ?? top
}

/** Nothing lies over the window, and its frame shows it. */
export function isSeen(window: AppWindow): boolean {
  const top = openWindows().pop()
  return window === top || window === top?.tab
}

/**
 * Runs a step once the user sees the window: at once, or when he comes back to it. What loads a page goes through here,
 * so that pages which nobody sees ask for nothing.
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

export const tabsOf = (frame: AppWindow) => windows.filter((window) => window.frame === frame)

let acting: AppWindow | undefined
/** The user has left the window in whose name the code runs, or covered it. */
let overtaken = false

/**
 * Runs a step in the name of a window: dialogs that it shows and pages that it opens belong to that window. With `late` it
 * follows a wait: it opens nothing over what the user has gone on to, and who has left reads where he is what it tells.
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

/** The window in whose name the code runs: that of the event or the page being set up, else the one in front. */
export function currentWindow(): AppWindow | undefined {
  return acting ?? (hasInjectionContext() ? inject(windowKey, undefined) : undefined) ?? frontWindow()
}

/**
 * Opens a page. A window that shows the same thing already comes forward unchanged, also a parked one; otherwise a new
 * one opens above all others. Extras arrive as a copy.
 */
export function openPage<Extras extends object>(
  page: Page<Extras>,
  ...[extras, { fresh = page.fresh, id = page.id, still, reload } = {}]: OpenArguments<Extras>
): void {
  if (overtaken) return
  const given = copy(extras ?? {})
  const opener = currentWindow()
  const parked = findParked(page, given)
  if (parked) return bringBack(parked, opener)
  const same = openWindows().filter(
    (window) => window.id === id && window.page.address === page.address && showsSame(window, given),
  )
  const open = fresh ? undefined : same.pop()
  if (open && (hasUnsavedInput(open) || !reload)) bringForward(open)
  else {
    windows.push(newWindow(page, given, id, { opener, still }))
    if (open) closeWindow(open)
  }
}

export function bringForward(window: AppWindow): void {
  windows.splice(windows.indexOf(window), 1)
  windows.push(window)
}

/** Shows a page as a tab of a frame; it is created when it is shown for the first time. */
export function showTab(frame: AppWindow, page: Page, id: string): void {
  let tab = tabsOf(frame).find((window) => window.id === id)
  if (!tab) {
    tab = newWindow(page, {}, id, { frame })
    windows.push(tab)
  }
  frame.tab = tab
}

/** Goes back to the window that shows this, by leaving those above it. False when there is none. */
export function returnTo<Extras extends object>(page: Page<Extras>, extras: Extras): boolean {
  const open = openWindows()
  const place = open.map((window) => window.page.address === page.address && showsSame(window, copy(extras)))
  const found = place.lastIndexOf(true)
  if (found < 0) return false
  for (const above of open.slice(found + 1).reverse()) leaveWindow(above)
  return true
}

function newWindow(
  page: Page,
  extras: object,
  id: string,
  { still = false, ...place }: Partial<Pick<AppWindow, 'opener' | 'frame' | 'still'>>,
): AppWindow {
  const autosave = takeAutosave(keyOf(page, { ...extras }))
  const restoredExtras = { ...extras, ...autosave?.showing }
  return shallowReactive({
    number: ++opened,
    id,
    page,
    extras: markRaw(restoredExtras),
    showing: { ...restoredExtras },
    openedWith: markRaw(extras),
    unsaved: markRaw(new Map()),
    restored: autosave?.parts,
    unanswered: !!autosave?.unanswered,
    parkedUntil: undefined,
    ...place,
    tab: undefined,
    still,
    landscape: page.landscape,
    settled: false,
    preview: undefined,
    waits: shallowReactive([]),
    questions: shallowReactive([]),
    hearers: markRaw(new Map()),
    backs: markRaw([]),
  })
}

function showsSame({ page: { key }, showing }: AppWindow, extras: Record<string, unknown>): boolean {
  if (typeof key === 'function') return isSame(key(showing as never), key(extras as never))
  const names = key ?? [...Object.keys(showing), ...Object.keys(extras)]
  return names.every((name) => isSame(showing[name], extras[name]))
}

/** Under these keys unsaved input is stored: what the window was opened for, and what it shows by now. */
export const autosaveKeys = ({ page, openedWith, showing }: AppWindow) => [
  keyOf(page, { ...openedWith }),
  keyOf(page, showing),
]

function keyOf({ address, key, landscape }: Page, showing: Record<string, unknown>): string {
  // Landscape pages have no input to restore, and their extras hold whole tables: the address is enough.
  if (landscape) return address
  try {
    const values =
      typeof key === 'function'
        ? [key(showing as never)]
        : (key ?? Object.keys(showing).sort()).map((name) => showing[name])
    return [address, ...values.map(keyText)].join(' ')
  } catch {
    // A `key` function throws if an extra is missing; the page reports that when it opens.
    return address
  }
}

/** A window may stand for several values, say the ids of a merged record. */
const isSame = (shown: unknown, wanted: unknown): boolean =>
  keyText(shown) === keyText(wanted) || (Array.isArray(shown) && shown.some((one) => isSame(one, wanted)))

/** Ids come as numbers from one answer and as texts from the next, and an empty one as nothing at all. */
function keyText(value: unknown): string {
  return value === undefined || value === null
    ? ''
    : typeof value === 'object'
      ? JSON.stringify(value)
      : String(value)
}

/** A page that couldn't be drawn starts again with the input that it had. */
export function startAgain(window: AppWindow): void {
  if (hasUnsavedInput(window)) window.restored = unsavedInput(window)
  window.unsaved.clear()
}

/** After an accidental "back" the user returns within this time (ms). */
const PARKED_FOR = 5 * 60 * 1000

/** What the window would lose if it closed now, by the parts of its page. */
export function unsavedInput(window: AppWindow): Record<string, object> {
  const parts = [...window.unsaved].map(([name, unsaved]) => [name, unsaved()] as const)
  return Object.fromEntries(parts.filter((part): part is [string, object] => !!part[1]))
}

export const hasUnsavedInput = (window: AppWindow) =>
  [...window.unsaved.values()].some((unsaved) => unsaved())

/** A request that changes something is on its way. */
const isSaving = ({ waits }: AppWindow) => waits.some(({ blocks }) => blocks)

/** The form whose second step this window is. The user may look back at it, so the step lasts as long as the form. */
export const firstStepOf = ({ opener, number }: AppWindow): AppWindow | undefined =>
  opener && isAlive(opener) && opener.unsaved.size && opener.number < number ? opener : undefined

export const nextStepsOf = (window: AppWindow) => windows.filter((step) => firstStepOf(step) === window)
const parkedStepsOf = (window: AppWindow) => nextStepsOf(window).filter(({ parkedUntil }) => parkedUntil)

const isNeeded = (window: AppWindow): boolean =>
  isSaving(window) || hasUnsavedInput(window) || parkedStepsOf(window).some(isNeeded)

/** Finds the parked window of a page that was left while it showed this, and closes those whose time is over. */
function findParked(page: Page, extras: Record<string, unknown>): AppWindow | undefined {
  const parked = windows.filter(({ parkedUntil }) => parkedUntil)
  for (const window of parked) if (window.parkedUntil! < Date.now() && !isSaving(window)) closeWindow(window)
  return parked.find(
    (window) =>
      isAlive(window) &&
      window.page.address === page.address &&
      (showsSame(window, extras) || autosaveKeys(window)[0] === keyOf(page, extras)),
  )
}

function bringBack(window: AppWindow, opener: AppWindow | undefined): void {
  // A second step was only put aside, and a save that is still running shows itself.
  window.restored = firstStepOf(window) || isSaving(window) ? undefined : {}
  window.parkedUntil = undefined
  window.settled = false
  window.opener = opener
  bringForward(window)
}

/** Waits while the window is parked, unless a save that is still running needs the answer. */
export async function untilBack(window: AppWindow): Promise<void> {
  const isHere = () => !window.parkedUntil || !isAlive(window)
  if (isHere() || isSaving(window)) return
  await new Promise<unknown>((resolve) => watch(isHere, resolve, { once: true }))
}

/** To be called when a save has ended: a parked window that holds nothing more closes, any other waits once more. */
export function settleParked(window: AppWindow): void {
  if (!window.parkedUntil) return
  if (isNeeded(window)) park(window)
  else closeWindow(window)
}

function park(window: AppWindow): void {
  window.parkedUntil = firstStepOf(window) ? Infinity : Date.now() + PARKED_FOR
}

/** The window that the user goes back from. */
let leaving: AppWindow | undefined

/** Closes a window that the user goes back from, or parks it if it holds unsaved input or a running save. */
function leaveWindow(window: AppWindow): void {
  const before = leaving
  leaving = window
  closeWindow(window)
  leaving = before
}

/** Closes a window for good, unless the user is just going back from it, see `leaveWindow`. */
export function closeWindow(window: AppWindow): void {
  const index = windows.indexOf(window)
  if (index < 0) return
  if (window === leaving && isNeeded(window)) park(window)
  else {
    for (const part of [...tabsOf(window), ...parkedStepsOf(window)]) closeWindow(part)
    windows.splice(windows.indexOf(window), 1)
    dropAutosave(window.autosavedAs)
  }
  for (const question of [...window.questions]) question.answer(-1)
}

/** Gives up all input that the user has left behind: another one may sign in. */
export function discardLeftInput(): void {
  for (const window of windows.filter(({ parkedUntil }) => parkedUntil)) closeWindow(window)
  dropAllAutosaves()
}

/** Closes every window that passes the test, for instance all of one page or with a part of an id. */
export function closeWindows(test: (window: AppWindow) => boolean): void {
  for (const window of openWindows().filter(test)) closeWindow(window)
}

/** Details may be left out where an event needs none. */
export type EventArguments<Detail> =
  Record<never, never> extends Detail ? [detail?: Detail] : [detail: Detail]

/** Tells every loaded window of a page; those that aren't open miss it. */
export function fire<Events extends object, Name extends keyof Events & string>(
  page: Page<object, Events>,
  event: Name,
  ...[detail = {} as Events[Name]]: EventArguments<Events[Name]>
): void {
  for (const window of windows.filter((each) => each.page.address === page.address)) {
    fireAt(window, event, detail as object)
  }
}

export function fireAt(window: AppWindow, event: string, detail: object = {}): void {
  for (const hear of [...(window.hearers.get(event) ?? [])]) {
    try {
      inWindow(window, () => hear(copy(detail) as never))
    } catch (error) {
      reportLater(error)
    }
  }
}

/** Gives the back key to a step from now on. Returns what gives it back. */
export function takeBack(window: AppWindow, run: () => void): () => void {
  window.backs.push(run)
  return () => {
    const index = window.backs.indexOf(run)
    if (index >= 0) window.backs.splice(index, 1)
  }
}

/** The back key: whatever lies on top takes it, a question, a picture, an open panel, the page, its frame. */
export function pressBack(window = frontWindow()): void {
  if (!window) return
  const question = window.questions[window.questions.length - 1]
  const back = window.backs[window.backs.length - 1]
  if (question) question.answer(-1)
  else if (window.preview) window.preview = undefined
  else if (back) goBack(window, back)
  else if (window.frame) pressBack(window.frame)
  else goBack(window, () => closeWindow(window))
}

/** A page whose own step fails is left all the same. */
function goBack(window: AppWindow, back: () => void): void {
  leaving = window
  try {
    inWindow(window, back)
  } catch (error) {
    reportLater(error)
    closeWindow(window)
  } finally {
    leaving = undefined
  }
}
