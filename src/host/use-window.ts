import { inject, onScopeDispose, watch } from 'vue'
import { closeWindow, pressBack, handleBackKey } from './close-windows'
import { onLife } from './life'
import type { Page } from './pages'
import { type EventArguments, fireAt } from './window-events'
import { inWindow, isAlive, isSeen, windowKey } from './window-list'
import { showTab } from './windows'

/**
 * The window this component is in. Pass the page's constant to get typed extras and events; if several pages share the
 * component, pass any of them.
 */
export function useWindow<
  Extras extends object,
  Events extends object = Record<string, object>,
  Answers extends object = Record<string, object>,
>(page?: Page<Extras, Events, Answers>) {
  const window = inject(windowKey)
  if (!window) throw new Error(`${page?.address ?? 'This component'} is not in a window`)

  function listen(event: string, listener: (detail: never) => void): void {
    const listeners = window!.listeners.get(event) ?? new Set()
    window!.listeners.set(event, listeners.add(listener))
    onScopeDispose(() => listeners.delete(listener), true)
  }

  return {
    extras: window.extras as Extras,
    setting: window.page.setting,
    /** True for a tab of a frame. */
    isTab: !!window.frame,
    /** The page was opened in landscape. */
    isLandscape: window.page.landscape,
    close: () => closeWindow(window),

    /** Does the same as the back key. For the arrow in the header. */
    back: () => pressBack(window),

    /**
     * Registers a handler for the back key and the header's arrow; the newest one gets them. Returns a function that
     * removes it.
     */
    onBack(run: () => void): () => void {
      const stop = handleBackKey(window, run)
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

    /** Listens to an event that other pages send to this one, see `fire`. */
    on: <Name extends keyof Events & string>(event: Name, listener: (detail: Events[Name]) => void): void =>
      listen(event, listener),

    /** Listens to an answer of a page that this window has opened, see `answer`. */
    onAnswer: <Sent extends object, Name extends keyof Sent & string>(
      _from: Page<object, object, Sent>,
      event: Name,
      listener: (detail: Sent[Name]) => void,
    ): void => listen(event, listener),

    /** Calls `run` after `ms`, unless the window was closed by then. */
    later(ms: number, run: () => void): void {
      setTimeout(() => {
        if (isAlive(window)) inWindow(window, run)
      }, ms)
    },

    /** Sends an answer to the window that opened this one, see `onAnswer`. */
    answer<Name extends keyof Answers & string>(
      event: Name,
      ...[detail]: EventArguments<Answers[Name]>
    ): void {
      if (window.opener) fireAt(window.opener, event, detail as object)
    },

    /**
     * Changes what this window counts as showing. Example: after its first save, the form "new visit" becomes "visit
     * 12", and opening visit 12 brings this window to the front. A list means each of its values.
     */
    shows(extras: { [Name in keyof Extras]?: Extras[Name] | Extras[Name][] }): void {
      window.showing = { ...window.showing, ...extras }
    },

    /** Switches between portrait and landscape. */
    rotate: () => (window.landscape = !window.landscape),

    /** Shows a page as a tab in the `<TabWindows>` of this frame. */
    showTab: (tab: Page, id: string) => showTab(window, tab, id),
  }
}
