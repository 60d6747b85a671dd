import { markRaw, shallowReactive } from 'vue'
import { findAutosave } from './autosave'
import { closeWindow, leaveWindow } from './close-windows'
import { copy } from './copy'
import type { Page } from './pages'
import { isSaving, mustComeBack, unpark } from './parked-windows'
import { autosaveKey, autosaveKeys, showsSame } from './window-keys'
import {
  bringForward,
  currentWindow,
  isAlive,
  isOvertaken,
  openWindows,
  tabsOf,
  windows,
  type AppWindow,
} from './window-list'

// Layers above `host` import everything about windows from here.
export {
  closeWindow,
  closeWindows,
  discardLeftInput,
  leaveWindow,
  pressBack,
  settleParked,
} from './close-windows'
export {
  firstStepOf,
  forgetInput,
  hasUnsavedInput,
  isSaving,
  nextStepsOf,
  tellRestored,
  unsavedInput,
  waitWhileParked,
} from './parked-windows'
export { fire, fireAt } from './window-events'
export { autosaveKeys, isStoredByNow } from './window-keys'
export {
  bringForward,
  currentWindow,
  drawnWindows,
  frontWindow,
  inWindow,
  isAlive,
  isOpen,
  isSeen,
  openWindows,
  tabsOf,
  whenSeen,
  windows,
  type AppWindow,
} from './window-list'

export interface OpenOptions {
  /** Opens a new window even if another one shows the same. */
  fresh?: boolean
  id?: string
  /** Opens without the slide animation. */
  still?: boolean
  /** If a window shows the same already, replaces it by a new one, unless it has unsaved input. */
  reload?: boolean
}

/** Extras may be left out if the page needs none. */
export type OpenArguments<Extras> =
  Record<never, never> extends Extras
    ? [extras?: Extras, options?: OpenOptions]
    : [extras: Extras, options?: OpenOptions]

/**
 * Opens a page above all others. If a window already shows the same, say truck 12, it comes to the front unchanged, also if
 * it was parked. The page gets a copy of the extras.
 */
export function openPage<Extras extends object>(
  page: Page<Extras>,
  ...[extras, { fresh = page.fresh, id = page.id, still, reload } = {}]: OpenArguments<Extras>
): void {
  if (isOvertaken()) return
  const given = copy(extras ?? {})
  const opener = currentWindow()
  const parked = findParked(page, given)
  if (parked && mustComeBack(parked)) return unpark(parked, given, opener)
  const same = openWindows().filter(
    (window) => window.id === id && window.page.address === page.address && showsSame(window, given),
  )
  const open = fresh ? undefined : same.pop()
  if (open && (mustComeBack(open) || !reload)) {
    // A form that was opened for a new record has stored it, and the user now opens that record.
    open.openedWith = given
    bringForward(open)
  } else {
    windows.push(newWindow(page, given, id, { opener, still }, parked ?? open))
    if (open) closeWindow(open)
    if (parked) closeWindow(parked)
  }
}

/** Closes parked windows whose time is over, and returns the one that shows this or was opened for it. */
function findParked(page: Page, extras: Record<string, unknown>): AppWindow | undefined {
  const parked = windows.filter(({ parkedUntil }) => parkedUntil)
  for (const window of parked) if (window.parkedUntil! < Date.now() && !isSaving(window)) closeWindow(window)
  return parked.find(
    (window) =>
      isAlive(window) &&
      window.page.address === page.address &&
      (showsSame(window, extras) || autosaveKeys(window)[0] === autosaveKey(page, extras)),
  )
}

/** Shows a page as a tab of a frame. The tab is created when it is shown for the first time. */
export function showTab(frame: AppWindow, page: Page, id: string): void {
  let tab = tabsOf(frame).find((window) => window.id === id)
  if (!tab) {
    tab = newWindow(page, {}, id, { frame })
    windows.push(tab)
  }
  frame.tab = tab
}

/** Goes back to the window that shows this, leaving all windows above it. Returns false if there is none. */
export function returnTo<Extras extends object>(page: Page<Extras>, extras: Extras): boolean {
  const open = openWindows()
  const areSame = open.map(
    (window) => window.page.address === page.address && showsSame(window, copy(extras)),
  )
  const found = areSame.lastIndexOf(true)
  if (found < 0) return false
  for (const above of open.slice(found + 1).reverse()) leaveWindow(above)
  return true
}

let opened = 0

function newWindow(
  page: Page,
  extras: object,
  id: string,
  { still = false, ...relations }: Partial<Pick<AppWindow, 'opener' | 'frame' | 'still'>>,
  /** The window that it replaces. */
  before?: AppWindow,
): AppWindow {
  const key = autosaveKey(page, { ...extras })
  // The input may belong to a window that is still open: then two windows would change one record.
  const isInUse = windows.some(({ autosavedAs }) => autosavedAs?.includes(key))
  const autosave = isInUse ? undefined : findAutosave(key)
  const restoredExtras = { ...extras, ...autosave?.showing }
  return shallowReactive({
    number: ++opened,
    id,
    page,
    extras: markRaw(restoredExtras),
    showing: { ...restoredExtras },
    openedWith: markRaw(extras),
    isBack: !!autosave,
    hasInput: false,
    answers: before?.answers ?? markRaw(new Map()),
    unsaved: markRaw(new Map()),
    restored: autosave?.parts,
    autosavedAs: autosave?.keys,
    unanswered: !!(autosave ?? before)?.unanswered,
    parkedUntil: undefined,
    ...relations,
    tab: undefined,
    still,
    landscape: page.landscape,
    settled: false,
    preview: undefined,
    waits: shallowReactive([]),
    questions: shallowReactive([]),
    listeners: markRaw(new Map()),
    backHandlers: markRaw([]),
  })
}
