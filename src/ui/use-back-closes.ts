import { onScopeDispose, watch, type Ref } from 'vue'
import { useWindow } from '@/host/use-window'

/** While a sheet or panel is open above the page, the back key closes it and not the page. */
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
