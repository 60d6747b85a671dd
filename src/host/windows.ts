import {
  hasInjectionContext,
  inject,
  markRaw,
  shallowReactive,
  watch,
  type InjectionKey,
  type Ref,
} from 'vue'
import type { Page } from './pages'
import { takeUnfinished } from './unfinished'

/** One open window. Windows share nothing but what they hand each other by value. */
export interface AppWindow {
  readonly number: number
  readonly id: string
  readonly page: Page
  readonly extras: object
  /** What the window shows now. It starts as its extras and follows the page, see `shows` of `useWindow`. */
  showing: Record<string, unknown>
  /** Names what it was opened for, see `namesOf`. */
  readonly name: string
  /** What an earlier window of its name has left, by the parts of the page. */
  left?: Record<string, object>
  /** Its extras without what was left. */
  readonly asked: object
  /** Runs when the user goes back from it. */
  onLeave?(): void
  readonly opener?: AppWindow
  /** The frame that this window is a tab of. */
  readonly frame?: AppWindow
  /** The tab that this frame shows. */
  tab?: AppWindow
  /** Drawn turned by 90 degrees, for what is wider than high. */
  turned: boolean
  /** Opens without an animation. */
  readonly still: boolean
  /** Its opening animation has ended, so what lies beneath may be hidden. */
  settled: boolean
  /** Holds what the user has typed and not yet stored. */
  typed: boolean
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

/** All open windows, tabs included, in the order in which they opened or last came forward. */
const windows = shallowReactive<AppWindow[]>([])
let opened = 0

/** The windows that lie over each other, lowest first. Tabs lie in their frame, see `tabsOf`. */
export const openWindows = () => windows.filter((window) => !window.frame)

export const isOpen = (window: AppWindow) => windows.includes(window)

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
      watch(() => isSeen(window) || !isOpen(window), resolve, { once: true })
    })
    if (!isOpen(window)) return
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
 * Opens a page. A window that shows the same thing already comes forward unchanged; otherwise a new one
 * opens above all others. Extras arrive as a copy.
 */
export function openPage<Extras extends object>(
  page: Page<Extras>,
  ...[extras, { fresh = page.fresh, id = page.id, still, reload } = {}]: OpenArguments<Extras>
): void {
  if (overtaken) return
  const given = copy(extras ?? {})
  const opener = currentWindow()
  const same = openWindows().filter(
    (window) => window.id === id && window.page.address === page.address && showsSame(window, given),
  )
  const open = fresh ? undefined : same.pop()
  if (open && (open.typed || !reload)) bringForward(open)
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

/** Goes back to the window that shows this, by closing what lies above it. False when there is none. */
export function returnTo<Extras extends object>(page: Page<Extras>, extras: Extras): boolean {
  const open = openWindows()
  const place = open.map((window) => window.page.address === page.address && showsSame(window, copy(extras)))
  const found = place.lastIndexOf(true)
  if (found < 0) return false
  for (const above of open.slice(found + 1).reverse()) closeWindow(above)
  return true
}

function newWindow(
  page: Page,
  extras: object,
  id: string,
  { still = false, ...place }: Partial<Pick<AppWindow, 'opener' | 'frame' | 'still'>>,
): AppWindow {
  const name = nameOf(page, { ...extras })
  const unfinished = takeUnfinished(name)
  const going = { ...extras, ...unfinished?.showing }
  return shallowReactive({
    number: ++opened,
    id,
    page,
    extras: markRaw(going),
    showing: { ...going },
    name,
    left: unfinished?.parts,
    asked: markRaw(extras),
    ...place,
    tab: undefined,
    still,
    turned: page.turned,
    settled: false,
    typed: false,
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

/** Names what a window was opened for, and what it shows by now. A later window for the same has the same name. */
export const namesOf = ({ page, name, showing }: AppWindow) => [name, nameOf(page, showing)]

function nameOf({ address, key, turned }: Page, showing: Record<string, unknown>): string {
  // Nothing is written on their side, and their names would hold whole tables.
  if (turned) return address
  try {
    const values =
      typeof key === 'function'
        ? [key(showing as never)]
        : (key ?? Object.keys(showing).sort()).map((name) => showing[name])
    return [address, ...values.map(keyText)].join(' ')
  } catch {
    // Without what it needs the page itself will tell.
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

/** The window that the user goes back from. */
let leaving: AppWindow | undefined

export function closeWindow(window: AppWindow): void {
  if (window === leaving) window.onLeave?.()
  for (const tab of tabsOf(window)) closeWindow(tab)
  const index = windows.indexOf(window)
  if (index < 0) return
  windows.splice(index, 1)
  for (const question of [...window.questions]) question.answer(-1)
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

export const PAGE_FAILED = '页面出错了，请返回后重试'

/** Reports an error apart, so that what runs here goes on. */
export function reportLater(error: unknown): void {
  setTimeout(() => {
    throw error
  })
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

/** What JSON would make of it, in a fraction of the time: a table on its side gets a thousand rows. */
function copied(value: unknown): unknown {
  if (typeof value === 'function') return undefined
  if (typeof value === 'number') return Number.isFinite(value) ? value : null
  if (typeof value !== 'object' || value === null) return value
  if ('toJSON' in value) return (value as Date).toJSON()
  if (Array.isArray(value)) return value.map((item) => copied(item) ?? null)
  const copy: Record<string, unknown> = {}
  for (const name in value) {
    const part = copied((value as Record<string, unknown>)[name])
    if (part !== undefined) copy[name] = part
  }
  return copy
}
const copy = (value: object) => copied(value) as Record<string, unknown>
