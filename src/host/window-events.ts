import { copy } from './copy'
import { reportLater } from './errors'
import type { Page } from './pages'
import { inWindow, windows, type AppWindow } from './window-list'

/** The details of an event; they may be left out if the event needs none. */
export type EventArguments<Detail> =
  Record<never, never> extends Detail ? [detail?: Detail] : [detail: Detail]

/** Sends an event to all windows of a page, also hidden and parked ones. */
export function fire<Events extends object, Name extends keyof Events & string>(
  page: Page<object, Events>,
  event: Name,
  ...[detail = {} as Events[Name]]: EventArguments<Events[Name]>
): void {
  for (const window of windows.filter((each) => each.page.address === page.address)) {
    fireAt(window, event, detail as object)
  }
}

/** Sends an event to one window. Each listener gets a copy of the details. */
export function fireAt(window: AppWindow, event: string, detail: object = {}): void {
  for (const listener of [...(window.listeners.get(event) ?? [])]) {
    try {
      inWindow(window, () => listener(copy(detail) as never))
    } catch (error) {
      reportLater(error)
    }
  }
}
