import { getCurrentInstance, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isSeen } from '@/host/windows'
import { isNetworkProblem } from '../data/requests'
import type { PagedList } from './use-paged-list'

/**
 * Shows a toast when a request of a list fails, but only while the user sees the list: a hidden tab shows the reason
 * when he opens it. If the server refuses the request, an empty list shows the server's message, and a toast would only
 * repeat it. Call it in the component that draws the list.
 */
export function useFailureToast(list: () => PagedList<unknown>): void {
  const window = currentWindow()
  const component = getCurrentInstance()!.proxy!
  // The component may have several root elements, so check their parent.
  const isVisible = () => !!(component.$el as Node | null)?.parentElement?.getClientRects().length
  watch(
    () => list().state.value,
    (state) => {
      if (state !== 'failed' || (window && !isSeen(window)) || !isVisible()) return
      const { rows, problem } = list()
      if (rows.value.length || isNetworkProblem(problem.value)) toast(problem.value, { afterOthers: true })
    },
    { flush: 'sync' },
  )
}
