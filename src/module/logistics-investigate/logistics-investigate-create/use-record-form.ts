import { computed } from 'vue'
import { useWindow } from '@/host/use-window'
import { app } from '@/common/app'
import { same, type Code, type Id, type OperationResult } from '@/common/types'
import { filesOf, type LogisticsKind } from '@/records/logistics-record/kinds'
import { REJECTED } from '@/records/logistics-record/record-actions'
import { logisticsRecordChanged } from '@/records/logistics-record/record-changed'
import { usePhotoGroup } from '@/ui/files/use-photo-group'
import type { FormField } from '@/ui/input/fields'
import { useForm } from '@/ui/input/use-form'
import { useWrite } from '@/ui/run'
import { useRecord } from '@/ui/use-record'
import { useRecordId } from './use-record-id'

/** What a form needs to know of a stored record, beside its entries. */
interface Standing {
  status?: Code
  createBy?: { id: Id }
}

interface RecordFormSettings<Entry> {
  kind: LogisticsKind
  /** What the page calls the record: "资信表". */
  noun: string
  fields: FormField<NoInfer<Entry>>[]
  /** What a new record begins with. */
  start: Entry
  load(id: Id): Promise<({ [Name in keyof NoInfer<Entry>]?: unknown } & Standing) | null>
  save(entry: Entry & { id: Id; attacheFileIds_1: string }): Promise<OperationResult>
  /** "作废", where records of the kind can be given up. */
  cancel?(id: Id): Promise<OperationResult>
}

/** A record of logistics staff that is written on one page; `<RecordForm>` draws it. */
export function useRecordForm<Entry extends { customerId: Id }>({
  kind,
  noun,
  fields,
  start,
  load,
  save,
  cancel,
}: RecordFormSettings<Entry>) {
  const { extras, close } = useWindow<{ investId?: Id }>()
  const isNew = !extras.investId
  const { write } = useWrite(isNew ? undefined : `${kind.name} ${extras.investId}`)
  const form = useForm(fields, start)
  const { id, store } = useRecordId(kind, extras.investId, () => form.entry.customerId)
  const stored = useRecord<Standing>(async () => (isNew ? {} : form.fill(await load(id.value))), {
    wait: '加载中...',
  })
  const photos = usePhotoGroup(() => filesOf(kind, id.value), { onChanged: kind.refresh })

  const isOwn = computed(() => same(stored.current.value?.createBy?.id, app.getUser().crmUserId))
  const send = (request: () => Promise<OperationResult | undefined>) =>
    write(request, { changed: () => logisticsRecordChanged(kind), then: close })

  return {
    title: (isNew ? '创建' : '修改') + noun,
    form,
    stored,
    photos,
    /** Others may only look at it, and what was sent back is written anew. */
    maySave: computed(
      () =>
        !!stored.current.value && (isNew || (isOwn.value && !same(stored.current.value.status, REJECTED))),
    ),
    mayCancel: computed(() => !!cancel && isOwn.value),

    save() {
      if (form.check()) return
      void send(async () => {
        const attacheFileIds_1 = await photos.ids()
        if (attacheFileIds_1 === undefined) return undefined
        return store((id) => save({ ...form.entry, id, attacheFileIds_1 } as Parameters<typeof save>[0]))
      })
    },
    cancel: () => void send(() => cancel!(id.value)),
  }
}
export type RecordForm<Entry extends { customerId: Id }> = ReturnType<typeof useRecordForm<Entry>>
