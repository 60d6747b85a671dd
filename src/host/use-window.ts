import { inject, onScopeDispose, watch } from 'vue'
import { closeWindow, pressBack, takeBack } from './close-windows'
import { onLife } from './life'
import type { Page } from './pages'
import { type EventArguments, fireAt } from './window-events'
import { inWindow, isAlive, isSeen, windowKey } from './window-list'
import { showTab } from './windows'

/** A page's own window. The page given is the one that the component draws, or any of them: it brings the types. */
export function useWindow<
  Extras extends object,
  Events extends object = Record<string, object>,
  Answers extends object = Record<string, object>,
>(page?: Page<Extras, Events, Answers>) {
  const window = inject(windowKey)
  if (!window) throw new Error(`${page?.address ?? 'This component'} is not in a window`)

  function listen(event: string, hear: (detail: never) => void): void {
    const listeners = window!.listeners.get(event) ?? new Set()
    window!.listeners.set(event, listeners.add(hear))
    onScopeDispose(() => listeners.delete(hear), true)
  }

  return {
    extras: window.extras as Extras,
    setting: window.page.setting,
    /** The page is a tab of a frame, not a window by itself. */
    isTab: !!window.frame,
    /** The page was opened on its side. */
    isLandscape: window.page.landscape,
    close: () => closeWindow(window),

    /** What the header's arrow does: the same as the back key. */
    back: () => pressBack(window),

    /** Takes the back key and the header's arrow from now on. Returns what gives them back. */
    onBack(run: () => void): () => void {
      const stop = takeBack(window, run)
      onScopeDispose(stop, true)
      return stop
    },

    /** Runs when the user comes back to the window: from another page, after an accidental "back", or from another app. */
    onReturn(run: () => void): void {
      watch(
        () => isSeen(window),
        (isBack) => isBack && run(),
      )
      const stop = onLife((event) => event === 'resume' && isSeen(window) && run())
      onScopeDispose(stop, true)
    },

    /** Hears what others tell this page, see `fire`. */
    on: <Name extends keyof Events & string>(event: Name, hear: (detail: Events[Name]) => void): void =>
      listen(event, hear),

    /** Hears what a page answers that this one has opened. */
    onAnswer: <Given extends object, Name extends keyof Given & string>(
      _from: Page<object, object, Given>,
      event: Name,
      hear: (detail: Given[Name]) => void,
    ): void => listen(event, hear),

    /** Runs a step after a time, unless the window has closed by then. */
    later(ms: number, run: () => void): void {
      setTimeout(() => {
        if (isAlive(window)) inWindow(window, run)
      }, ms)
    },

    /** Tells something to the window that opened this one, see `onAnswer`. */
    answer<Name extends keyof Answers & string>(
      event: Name,
      ...[detail]: EventArguments<Answers[Name]>
    ): void {
      if (window.opener) fireAt(window.opener, event, detail as object)
    },

    /**
     * Says what the page shows from now on: a form that has stored its record stands for that record. A list of values
     * stands for each of them.
     */
    shows(extras: { [Name in keyof Extras]?: Extras[Name] | Extras[Name][] }): void {
      window.showing = { ...window.showing, ...extras }
    },

    /** Turns the window on its side, and back again. */
    rotate: () => (window.landscape = !window.landscape),

    /** For frames: shows a page in the frame's `<TabWindows>`. */
    showTab: (tab: Page, id: string) => showTab(window, tab, id),
  }
}
