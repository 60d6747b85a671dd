import { getCurrentInstance, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isSeen } from '@/host/windows'
import { isNetworkProblem } from '../data/requests'
import type { PagedList } from './use-paged-list'

/**
 * For the component that draws a list: shows a toast when a request of the list fails, but only while the user sees the
 * list. A hidden tab says why once it is opened. Where the server refuses, the empty list shows the server's own words, and
 * a toast would only repeat them.
 */
export function useFailureToast(list: () => PagedList<unknown>): void {
  const window = currentWindow()
  const component = getCurrentInstance()!.proxy!
  // The component may have several roots, so the element around them is asked.
  const isVisible = () => !!(component.$el as Node | null)?.parentElement?.checkVisibility()
  watch(
    () => list().state.value,
    (state) => {
      if (state !== 'failed' || (window && !isSeen(window)) || !isVisible()) return
      const { rows, problem } = list()
      if (rows.value.length || isNetworkProblem(problem.value)) toast(problem.value)
    },
    { flush: 'sync' },
  )
}
