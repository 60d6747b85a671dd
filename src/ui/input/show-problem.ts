import { nextTick } from 'vue'

const PROBLEM = '.van-field__error-message'

/** Scrolls to the first error message of the page, if `part` contains one. Off the screen the user would miss it. */
export async function showProblem(part: Element | undefined): Promise<void> {
  await nextTick()
  if (part?.querySelector(PROBLEM))
    part.closest('main')?.querySelector(PROBLEM)?.scrollIntoView({ block: 'nearest' })
}
