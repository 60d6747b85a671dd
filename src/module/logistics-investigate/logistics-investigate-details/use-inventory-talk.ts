/*
 * Gives the pages for a question or an answer one way to send their request. `say` passes it to
 * `write` together with the follow-up: answer 'back', show a toast, close the window.
 */
import { toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import { logisticsKinds } from '@/records/logistics-record/kinds'
import { logisticsRecordChanged } from '@/records/logistics-record/record-changed'
import { useWrite } from '@/ui/data/requests'
import { reviewLogisticsInventory } from './pages'

type Write = ReturnType<typeof useWrite>['write']

/** Sends a question or an answer about an inventory report. Then the page of the report closes, too. */
export function useInventoryTalk() {
  const { extras, answer, close } = useWindow(reviewLogisticsInventory)
  // Whatever extra the page gains later lands in `sent`; only `about` is split off.
  const { about, ...sent } = extras
  // The id keeps writes for different reports apart by name.
  const { write } = useWrite(`${logisticsKinds.inventory.name} ${extras.inventoryId}`)
  return {
    about,
    sent,
    close,
    say: (wait: string, request: Parameters<Write>[0]) =>
      void write(request, {
        wait,
        confirmRetry: true,
        changed: () => logisticsRecordChanged(logisticsKinds.inventory),
        then() {
          answer('back')
          toast('保存成功')
          close()
        },
      }),
  }
}
