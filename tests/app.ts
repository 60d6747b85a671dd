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

/** Signs in without the sign-in page, loads the data that all pages need, and clears the list of sent requests. */
export async function signInAs(account: string): Promise<void> {
  await signIn(account)
  sent.length = 0
}

/** Signs in, opens a page, and returns a locator for its window. */
export async function openAs<Extras extends object>(
  account: string,
  page: Page<Extras>,
  ...given: OpenArguments<Extras>
): Promise<Locator> {
  await signInAs(account)
  openPage(page, ...given)
  return topWindow()
}

/** Waits until the page in front has loaded, and returns a locator for its window. It finds nothing in other windows. */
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

/** Simulates that the phone ends the app: all windows close, and autosaved input stays in the storage. */
export function endApp(): void {
  const stored = Object.entries(localStorage).filter(([key]) => key.startsWith('form:'))
  drawnWindows().forEach(closeWindow)
  for (const [key, value] of stored) localStorage.setItem(key, value)
}

/** Waits until `count` windows are open. */
export const windowsAre = (count: number) => expect.poll(() => openWindows()).toHaveLength(count)

/** Waits for a toast. Toasts are outside of the windows, and one of an earlier step may still be on the screen. */
export const toastSays = (text: string) =>
  expect
    .poll(() => [...document.querySelectorAll('.van-toast')].map((toast) => toast.textContent).join())
    .toContain(text)
