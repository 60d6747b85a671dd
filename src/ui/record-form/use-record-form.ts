import { computed, ref, watch, type Ref } from 'vue'
import { tell, toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import { currentWindow, isOpen } from '@/host/windows'
import type { FileOwner } from '@/api/file'
import { recordIn } from '@/common/http'
import type { Id, OperationResult } from '@/common/types'
import { usePhotoGroup, type PhotoGroup, type PhotoGroupOptions } from '../files/use-photo-group'
import type { FormField } from '../input/fields'
import { useForm } from '../input/use-form'
import { useWrite } from '../data/requests'
import { useRecord, type LoadedRecord } from '../data/use-record'
import { useFirstSave } from './use-first-save'

/** What a save answers: the id of a new record, too. */
export type Saved = OperationResult & { id?: Id }

/** A button that saves the record. The last one is the one that the form is there for. */
export interface SaveButton<Stored, Answer> {
  title: string
  /** Without it the button always shows. */
  when?(found: Stored | undefined): boolean
  /** Hands the record on to this state. Without one it stays a draft, which may leave out what its fields say. */
  status?: number
  /**
   * What the user reads after it. Empty where the next page shows it: then only who has left is told. False where `next`
   * tells it.
   */
  done?: string | false
  /** What comes next, while the user is still here. */
  next?(answer: Answer & { id: Id }): unknown
  /** The form stays open. */
  stays?: boolean
  /** Opens the second step of the form, which stays open below it. */
  step?(answer: Answer & { id: Id }): unknown
}

/** What the record's save sends beside the entries. */
interface Sent<Stored> {
  /** Empty for a new record. */
  id: Id
  /** The ids of its photos, each with a comma behind it. */
  photoIds: string
  /** What the button hands it on to. */
  status?: number
  /** The record as it was loaded; none while it is new. */
  found?: Stored
}

/**
 * Finds the records about a customer that the user has made and can still change, by their ids, see `useFirstSave`. Without
 * a customer the id is empty.
 */
type FindOwn = (customerId: Id) => Promise<Id[]>

type Identity =
  /** The extra that holds the id of a stored record; a new one has none yet. */
  | { idName: string; findOwn: FindOwn }
  /** There is a record already. */
  | { id: Id; findOwn?: undefined }
  /** The form closes with its save, so its window never stands for a record. */
  | { id?: Id; findOwn: FindOwn }

export type RecordFormOptions<Entry extends object, Stored extends object, Answer> = Identity & {
  /** What the record is called among all others, as in "visit": one write at a time goes out for it. */
  record: string
  fields: FormField<NoInfer<Entry>>[] | ((isStored: () => boolean) => FormField<NoInfer<Entry>>[])
  /** What a new record begins with. */
  start: Entry
  /** Asks for a stored record, which has to bring every entry. What follows here learns its type. */
  load(id: Id): Promise<(Stored & (keyof Entry extends keyof Stored ? unknown : never)) | null>
  /** What the server begins a new record with. An `id` in it says that the record is there already. */
  begin?(): Promise<(Stored & { id?: Id }) | null>
  /** Why the record can't be changed, or not by this user. Nothing can be typed in then. */
  closed?(stored: NoInfer<Stored>): string | false | undefined
  /** A second step says for whom, and outlasts a look back at the first one. */
  stepFor?(stored: NoInfer<Stored>): string | undefined
  /** Stores first what all else belongs to. After a false, which has told why, it waits. */
  ready?(): Promise<boolean>
  /** Runs after each change of the user's. */
  onChange?(field: string, entry: Entry): void
  save(entry: Entry, sent: Sent<NoInfer<Stored>>): Promise<Answer | undefined>
  /** Each save adds something to the record, see `WriteOptions`. */
  adds?: boolean
  /** Tells those who show the record. */
  changed(status?: number): void
  buttons: SaveButton<NoInfer<Stored>, NoInfer<Answer>>[]
  /** The text of the waiting dialog while it saves, and while it loads. */
  wait?: string
  loading?: string
  /** A problem is said in a dialog, not in passing. */
  alerts?: boolean
}

const SAVED = '保存成功'

/** The text of a value without white space, which servers trim. */
const flat = (value: unknown) => String(value ?? '').replace(/\s+/g, '')

/**
 * A record's form, new or stored: loads or begins it, fills it in, takes its photos, looks it through, saves it once,
 * tells the others and goes on. `<RecordForm>` draws it.
 */
export function useRecordForm<Entry extends object, Stored extends object, Answer extends Saved>(
  options: RecordFormOptions<Entry, Stored, Answer>,
) {
  const { record, start, load, begin, closed, stepFor, ready, onChange, adds, changed, alerts } = options
  const { wait = '保存中...', loading = '' } = options
  const { extras, shows, close, onReturn } = useWindow<Record<string, Id | undefined>>()
  const window = currentWindow()!
  const { idName } = 'idName' in options ? options : {}
  const id = ref(idName ? (extras[idName] ?? '') : 'id' in options ? (options.id ?? '') : '') as Ref<Id>
  // A form that has stored its record stands for that record.
  if (idName) watch(id, (now) => shows({ [idName]: now }))
  const isStored = () => id.value !== ''
  const act = isStored() ? '修改' : '创建'

  const fields = typeof options.fields === 'function' ? options.fields(isStored) : options.fields
  const form = useForm<Entry>(fields, start, { onChange, isClosed: () => !!why.value })
  const loaded: LoadedRecord<{ found?: Stored }> = useRecord(
    async () => {
      if (!isStored() && !begin) return {}
      const found: (Stored & { id?: Id }) | null = recordIn(await (isStored() ? load(id.value) : begin!()))
      if (!isStored()) id.value = found?.id ?? ''
      return form.fill(found as never) && { found: found as Stored }
    },
    { wait: loading },
  )
  const found = computed(() => loaded.record.value?.found)
  const why: Ref<string> = computed(() => (isStored() && found.value && closed?.(found.value)) || '')
  watch([why, found], ([now], [before, foundBefore]) => {
    if (!now || before) return
    // Restored input must not pass for what the record says. Input of just now stays, so that the user can copy it.
    if (foundBefore) toast('记录已不能修改，您填写的内容没有保存')
    else if (form.giveUp()) toast('记录已不能修改，上次的内容没有恢复')
  })
  // Somebody may have changed the record meanwhile, say the user himself on his PC.
  onReturn(() => isStored() && !busy.value && void loaded.reload({ unasked: true }))

  const groups: { group: PhotoGroup; when?(): boolean }[] = []
  const inUse = () => groups.flatMap(({ group, when }) => (!when || when() ? group : []))
  const { busy, write } = useWrite(() => (isStored() ? `${record} ${id.value}` : undefined))
  const store = useFirstSave<Entry & { customerId?: Id }>({
    id,
    entry: form.entry,
    findOwn: options.findOwn ?? (async () => []),
    async says(id, sent) {
      const record = await options.load(id)
      // Days and amounts come back in another form, and not all records bring all fields.
      const isAlike = ({ field, control }: FormField<Entry>) =>
        !['text', 'phone', 'long', 'choice', 'several', 'search'].includes(control) ||
        [sent[field], ''].some((value) => flat(value) === flat(record?.[field as never]))
      return !!record && fields.every(isAlike)
    },
  })

  async function send({ status }: SaveButton<Stored, Answer>) {
    if (ready && !(await ready())) return undefined
    let photoIds = ''
    for (const group of inUse()) {
      const ids = await group.ids()
      if (ids === undefined) return undefined
      photoIds += ids
    }
    return store((id) => options.save({ ...form.entry }, { id, photoIds, status, found: found.value }))
  }

  return {
    /** What the user does with the record. */
    act,
    id,
    form,
    entry: form.entry,
    /** The record as it was loaded; nothing while it is new. */
    found,
    loaded,
    why,
    about: computed(() => (found.value && stepFor?.(found.value)) || ''),
    isStep: !!stepFor,
    buttons: computed(() =>
      why.value ? [] : options.buttons.filter(({ when }) => !when || when(found.value)),
    ),
    write,
    /** The first save makes the record, and later ones go into it. */
    store,

    /** Photos of the record, which its save waits for; not all records may have them. */
    photos(
      owner: (id: Id) => FileOwner,
      { when, ...more }: PhotoGroupOptions & { when?(): boolean } = {},
    ): PhotoGroup {
      const group = usePhotoGroup(() => owner(id.value), { ready, ...more })
      groups.push({ group, when })
      return group
    },

    save(button: SaveButton<Stored, Answer>): void {
      const isDraft = !button.status
      const problems = [form.check({ isDraft }), ...inUse().map((group) => !isDraft && group.check())]
      const problem = problems.find(Boolean)
      if (problem) return void (alerts ? tell(problem) : toast(problem))
      const isRising = inUse().some(({ added }) => added.value.length)
      void write(() => send(button), {
        wait: isRising ? '图片上传中...' : wait,
        adds,
        changed: () => changed(button.status),
        then(answer) {
          const { done = SAVED, step, next = step, stays = !!step } = button
          id.value = answer.id ?? id.value
          const isHere = isOpen(window)
          // Who has left before the second step could open isn't done: he finds the form as it was, with its record.
          if (isHere || !step) form.saved()
          if (done !== false) toast(done || (isHere ? '' : SAVED))
          const following = next?.({ ...answer, id: id.value })
          if (stays) void loaded.reload({ silent: true })
          else close()
          return following
        },
      })
    },
  }
}

export type RecordForm<Entry extends object, Stored extends object, Answer extends Saved> = ReturnType<
  typeof useRecordForm<Entry, Stored, Answer>
>
