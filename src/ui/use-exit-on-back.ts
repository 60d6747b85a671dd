import { toast } from '@/host/dialogs'
import { quit } from '@/host/life'
import { useWindow } from '@/host/use-window'

/** Leaving the app takes two presses of the back key within a second. */
export function useExitOnBack(): void {
  let pressed = -Infinity
  useWindow().onBack(() => {
    const now = performance.now()
    if (now - pressed <= 1000) quit()
    else toast('再按一次退出应用')
    pressed = now
  })
}
