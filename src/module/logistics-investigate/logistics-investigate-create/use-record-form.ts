import { computed, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import type { Id, OperationResult } from '@/common/types'
import { filesOf } from '@/records/logistics-record/kinds'
import { logisticsRecordChanged } from '@/records/logistics-record/record-changed'
import { usePhotoGroup } from '@/ui/files/use-photo-group'
import { useRecordEntry, type RecordEntry, type RecordSettings } from './use-record-entry'

interface RecordFormSettings<Entry> extends RecordSettings<Entry> {
  save(entry: Entry & { id: Id; attacheFileIds_1: string }): Promise<OperationResult>
  /** "作废", where records of the kind can be given up. */
  cancel?(id: Id): Promise<OperationResult>
}

/** A record of logistics staff that is written on one page; `<RecordForm>` draws it. */
export function useRecordForm<Entry extends { customerId: Id }>({
  save,
  cancel,
  ...settings
}: RecordFormSettings<Entry>) {
  const { kind } = settings
  const { close } = useWindow()
  const whole: RecordEntry<Entry> = useRecordEntry({
    ...settings,
    // Nobody should type what can't be saved.
    fields: (isStored) =>
      settings.fields(isStored).map((field) => ({
        ...field,
        fixed: (entry) => !!field.fixed?.(entry) || !whole.maySave.value,
      })),
  })
  const { id, isOwn, store, write, ...record } = whole
  const { form } = record
  // What has come back of an earlier try must not pass for what the record says.
  watch(record.stored.current, (found) => {
    if (found && !whole.maySave.value && form.giveUp()) toast('记录已不能修改，上次的内容没有恢复')
  })
  const photos = usePhotoGroup(() => filesOf(kind, id.value), { onChanged: kind.refresh })

  const send = (request: () => Promise<OperationResult | undefined>, done: string) =>
    write(request, {
      changed: () => logisticsRecordChanged(kind),
      then() {
        toast(done)
        close()
      },
    })

  return {
    ...record,
    photos,
    mayCancel: computed(() => !!cancel && isOwn.value),

    save() {
      if (form.check()) return
      void send(async () => {
        const attacheFileIds_1 = await photos.ids()
        if (attacheFileIds_1 === undefined) return undefined
        return store((id) => save({ ...form.entry, id, attacheFileIds_1 } as Parameters<typeof save>[0]))
      }, '保存成功')
    },
    cancel: () => void send(() => cancel!(id.value), '已作废'),
  }
}
export type RecordForm<Entry extends { customerId: Id }> = ReturnType<typeof useRecordForm<Entry>>
