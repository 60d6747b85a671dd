import { expect, vi } from 'vitest'
import { page as browser, type Locator } from 'vitest/browser'
import {
  closeWindow,
  drawnWindows,
  frontWindow,
  openPage,
  openWindows,
  type OpenArguments,
} from '@/host/windows'
import type { Page } from '@/host/pages'
import { signInAs as signIn } from '@/open-example'
import { sent } from './server'

/** Signs in without the screen, and loads what every page leans on. */
export async function signInAs(account: string): Promise<void> {
  await signIn(account)
  sent.length = 0
}

/** Opens a page as a user, and gives a look into its window. */
export async function openAs<Extras extends object>(
  account: string,
  page: Page<Extras>,
  ...given: OpenArguments<Extras>
): Promise<Locator> {
  await signInAs(account)
  openPage(page, ...given)
  return topWindow()
}

/** A look into the window in front, once its page has loaded; nothing beneath it is found. */
export async function topWindow(): Promise<Locator> {
  const findLoaded = () => {
    const id = String(frontWindow()?.number)
    const window = document.querySelector(`[data-number="${id}"]`)
    if (!window || window.querySelector('.window-problem .van-loading')) throw new Error('No page has loaded')
    return id
  }
  // The first test of a page also waits for its files to be built.
  const number = await vi.waitFor(findLoaded, 12_000)
  return browser.getByTestId(number)
}

/** The phone ends the app: its windows are gone, and what it has stored stays. */
export function endApp(): void {
  const stored = Object.entries(localStorage).filter(([key]) => key.startsWith('form:'))
  drawnWindows().forEach(closeWindow)
  for (const [key, value] of stored) localStorage.setItem(key, value)
}

/** Waits until so many windows are open. */
export const windowsAre = (count: number) => expect.poll(() => openWindows()).toHaveLength(count)

/** Toasts lie over all windows. One that came as the last test ended may lie there still. */
export const toastSays = (text: string) =>
  expect
    .poll(() => [...document.querySelectorAll('.van-toast')].map((toast) => toast.textContent).join())
    .toContain(text)
