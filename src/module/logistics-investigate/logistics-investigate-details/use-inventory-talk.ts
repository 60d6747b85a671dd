import { toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import { logisticsKinds } from '@/records/logistics-record/kinds'
import { logisticsRecordChanged } from '@/records/logistics-record/record-changed'
import { useWrite } from '@/ui/data/requests'
import { reviewLogisticsInventory } from './pages'

type Write = ReturnType<typeof useWrite>['write']

/** Says something about an inventory report. With it the user is done with the report, whose page closes too. */
export function useInventoryTalk() {
  const { extras, answer, close } = useWindow(reviewLogisticsInventory)
  const { write } = useWrite(`${logisticsKinds.inventory.name} ${extras.inventoryId}`)
  return {
    extras,
    close,
    say: (wait: string, request: Parameters<Write>[0]) =>
      void write(request, {
        wait,
        adds: true,
        changed: () => logisticsRecordChanged(logisticsKinds.inventory),
        then() {
          answer('back')
          toast('保存成功')
          close()
        },
      }),
  }
}
