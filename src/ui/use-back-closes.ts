import { onScopeDispose, watch, type Ref } from 'vue'
import { useWindow } from '@/host/use-window'

/** While something lies over the page, the back key closes it and leaves the page alone. */
export function useBackCloses(shown: Ref<boolean>): void {
  const { onBack } = useWindow()
  let stop: (() => void) | undefined
  watch(
    shown,
    (now) => {
      stop?.()
      stop = now ? onBack(() => (shown.value = false)) : undefined
    },
    { immediate: true },
  )
  onScopeDispose(() => stop?.())
}
