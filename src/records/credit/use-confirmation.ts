import { ref, type Ref } from 'vue'
import { getCreditRiskdetail } from '@/api/risk-control'
import type { Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'

/** `awaited` is true while the user still has to confirm the summary of a risk-control meeting. */
export function useConfirmation(summaryId: () => Id | undefined): {
  awaited: Readonly<Ref<boolean>>
  /** Asks the server again. If the request fails, `awaited` doesn't change. */
  look(): Promise<void>
} {
  const awaited = ref(false)
  async function look() {
    const id = summaryId()
    const answer =
      id === undefined ? undefined : await askServer(() => getCreditRiskdetail(id), { fail: false })
    if (answer || id === undefined) awaited.value = !!answer?.showConfirm
  }
  return { awaited, look }
}
