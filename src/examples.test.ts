/*
 * Registers one test per declared example, which opens it and polls until `isAsking()` is false
 * and `pageState()` is "ready". A last test compares the examples with the list of pages.
 */
import { expect, test, vi } from 'vitest'
import { isAsking } from '@tests/server'
import { allExamples } from './all-examples'
import { pageFiles } from './all-page-files'
import { allPages } from './all-pages'
import { openExample, pageState } from './open-example'

for (const example of allExamples) {
  test(`${example.address} opens`, async () => {
    await openExample(example)
    const state = () => (isAsking() ? 'waiting for answers' : pageState())
    // The first page that uses a large library also waits until Vite has built it.
    await vi.waitFor(() => expect(state()).toBe('ready'), { timeout: 15_000, interval: 10 })
  })
}

test('every page has an example', () => {
  const shown = new Set(allExamples.map(({ page }) => page))
  // Pages without an entry in `pageFiles` need no example.
  const missing = allPages.filter((page) => page.file in pageFiles && !shown.has(page))
  expect(missing.map(({ address }) => address)).toEqual([])
})
