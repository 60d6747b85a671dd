import { nextTick } from 'vue'

const PROBLEM = '.van-field__error-message'

/** Brings the first problem of a page into view, if this part of the page has one. Off the screen it would look as if the button were dead. */
export async function showProblem(part: Element | undefined): Promise<void> {
  await nextTick()
  if (part?.querySelector(PROBLEM))
    part.closest('main')?.querySelector(PROBLEM)?.scrollIntoView({ block: 'nearest' })
}
