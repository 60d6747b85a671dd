import { computed, ref, watch } from 'vue'
import { useWindow } from '@/host/use-window'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import type { LogisticsKind } from '@/records/logistics-record/kinds'
import { REJECTED } from '@/records/logistics-record/record-actions'
import type { FormField } from '@/ui/input/fields'
import { useForm } from '@/ui/input/use-form'
import { useWrite } from '@/ui/run'
import { useRecord } from '@/ui/use-record'
import { useFirstSave } from '@/ui/use-first-save'

/** What a form needs to know of a stored record, beside its entries. */
interface Standing {
  status?: Code
  createBy?: { id: Id }
}

export interface RecordSettings<Entry> {
  kind: LogisticsKind
  /** What the page calls the record: "资信表". */
  noun: string
  /** What was settled when the record was stored first can't be changed any more. */
  fields(isStored: () => boolean): FormField<NoInfer<Entry>>[]
  /** What a new record begins with. */
  start: Entry
  load(id: Id): Promise<({ [Name in keyof NoInfer<Entry>]?: unknown } & Standing) | null>
}

/** The entries of a record of logistics staff, new or stored, which the extra `investId` names. */
export function useRecordEntry<Entry extends { customerId: Id }>({
  kind,
  noun,
  fields,
  start,
  load,
}: RecordSettings<Entry>) {
  const { extras, shows } = useWindow<{ investId?: Id }>()
  const id = ref<Id>(extras.investId ?? '')
  watch(id, (investId) => shows({ investId }))
  const begun = id.value !== ''

  const form = useForm(
    fields(() => id.value !== ''),
    start,
  )
  const stored = useRecord<Standing>(async () => (id.value === '' ? {} : form.fill(await load(id.value))), {
    wait: '加载中...',
  })
  const isOwn = computed(() => same(stored.current.value?.createBy?.id, app.getUser().crmUserId))

  return {
    id,
    title: (begun ? '修改' : '创建') + noun,
    form,
    stored,
    isOwn,
    /** Others may only look at a stored record, and what was sent back goes on to its review. */
    maySave: computed(() => {
      const record = stored.current.value
      return !!record && (!begun || (isOwn.value && !same(record.status, REJECTED)))
    }),
    store: useFirstSave(kind.findOwn!, id, () => form.entry.customerId),
    write: useWrite(begun ? `${kind.name} ${id.value}` : undefined).write,
  }
}
export type RecordEntry<Entry extends { customerId: Id }> = ReturnType<typeof useRecordEntry<Entry>>
