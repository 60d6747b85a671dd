import { computed, ref, watch, type Ref } from 'vue'
import { ask, showMessage, toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import {
  currentWindow,
  hasUnsavedInput,
  inWindow,
  isOpen,
  isSaving,
  isStoredByNow,
  unsavedInput,
} from '@/host/windows'
import type { FileOwner } from '@/api/file'
import { today } from '@/common/dates'
import { recordIn, requestsSent } from '@/common/http'
import type { Id, OperationResult } from '@/common/types'
import { useDeletion } from '../files/use-deletion'
import { usePhotoGroup, type PhotoGroup, type PhotoGroupOptions } from '../files/use-photo-group'
import type { FormField } from '../input/fields'
import { useForm } from '../input/use-form'
import { noteChange, useWrite } from '../data/requests'
import { startAgain } from '../data/use-autosave'
import { useRecord } from '../data/use-record'
import { useFirstSave } from './use-first-save'

/** The answer to a save, with the id of the record if it is new. */
export type Saved = OperationResult & { id?: Id }

/** A button that saves the record. The last one is the primary button. */
export interface SaveButton<Stored, Answer> {
  title: string
  /** Shows the button only if this returns true. */
  when?(found: Stored | undefined): boolean
  /** The status of the submitted record. Without it the record is saved as a draft: fields with `draft` may be empty. */
  status?: number
  /**
   * The toast after success. Leave it empty if the next page shows the result: then only a user who has left the form gets a
   * toast. `false` if `next` tells the user.
   */
  done?: string | false
  /** Runs after success. If the user has left the form, `openPage` in here does nothing. */
  next?(answer: Answer & { id: Id }): unknown
  /** Keeps the form open after saving. */
  keepsOpen?: boolean
  /** Opens the second step of the form. The first one stays open below it. */
  step?(answer: Answer & { id: Id }): unknown
}

/** Values for `save` that aren't fields of the form. */
interface Sent<Stored> {
  /** Empty for a new record. */
  id: Id
  /** The ids of its photos: "12,13,". */
  photoIds: string
  /** The `status` of the tapped button. */
  status?: number
  /** The record as it was loaded; `undefined` if it is new. */
  found?: Stored
}

/**
 * Loads the ids of the records about a customer that the user has created and can still change, see `useFirstSave`. Without
 * a customer `customerId` is empty; records that have none ignore it.
 */
type FindOwn = (customerId: Id) => Promise<Id[]>

type Identity =
  /** Name of the page's extra for the id of the record, for instance "interviewId". It is empty for a new record. */
  | { idName: string; findOwn: FindOwn }
  /** The record exists already. */
  | { id: Id; findOwn?: undefined }
  /** For forms that close after saving: the window never has to become "record 12". */
  | { id?: Id; findOwn: FindOwn }

export type RecordFormOptions<Entry extends object, Stored extends object, Answer> = Identity & {
  /** The kind of record: "visit". Together with the id, "visit 12", it prevents two writes at once, see `useWrite`. */
  record: string
  fields: FormField<NoInfer<Entry>>[] | ((isStored: () => boolean) => FormField<NoInfer<Entry>>[])
  /** Initial values of a new record. If there is `loadNew`, its values replace them. */
  start: Entry
  /**
   * Loads a stored record with all entries **from the server**: the extras of the page may be older than changes made on a PC.
   * A form that always begins empty returns `start`. Write it above the options that use the record: TypeScript infers
   * their types from it.
   */
  load(id: Id): Promise<(Stored & (keyof Entry extends keyof Stored ? unknown : never)) | null>
  /** Loads the initial values of a new record from the server. If they have an `id`, the record is stored already. */
  loadNew?(): Promise<(Stored & { id?: Id }) | null>
  /** Returns why the record can't be changed (or not by this user). The form is then read-only. */
  whyReadonly?(stored: NoInfer<Stored>): string | false | undefined
  /**
   * Only for the second step of a form: returns whom the record is about, shown below the title. Going back to the first
   * step keeps the input.
   */
  secondStepAbout?(stored: NoInfer<Stored>): string | undefined
  /**
   * Stores what has to exist before the record and its photos, such as the head of a visit. If it returns false, nothing is
   * saved, and it has told the user why.
   */
  storeFirst?(): Promise<boolean>
  /** Runs after each change by the user. */
  onChange?(field: string, entry: Entry): void
  save(entry: Entry, sent: Sent<NoInfer<Stored>>): Promise<Answer | undefined>
  /** Stored records can't be changed, see `useFirstSave`. */
  isFinal?: boolean
  /** There can be no second record, as with the answer to a visit task. */
  isOnlyOne?: boolean
  /** Set it if saving twice would store the entry twice, see `WriteOptions`. */
  confirmRetry?: boolean
  /** Fire the record's `…Changed()` event here. */
  changed(status?: number): void
  buttons: SaveButton<NoInfer<Stored>, NoInfer<Answer>>[]
  /** Text of the waiting dialog while saving; `loading` is the one while loading. */
  wait?: string
  loading?: string
  /** Shows error messages in a dialog, not in a toast. */
  problemsInDialog?: boolean
}

const SAVED = '保存成功'

/** The text of a value without white space: the server trims texts. */
const withoutSpaces = (value: unknown) => String(value ?? '').replace(/\s+/g, '')

/**
 * The form of a new or stored record: loads it, fills in the fields, uploads photos, checks the input, saves it, tells other
 * pages and opens the next one. `<RecordForm>` draws it.
 */
export function useRecordForm<Entry extends object, Stored extends object, Answer extends Saved>(
  options: RecordFormOptions<Entry, Stored, Answer>,
) {
  const {
    record,
    start,
    load,
    loadNew,
    whyReadonly,
    secondStepAbout,
    storeFirst,
    onChange,
    confirmRetry,
    changed,
    problemsInDialog,
  } = options
  const { wait = '保存中...', loading = '' } = options
  const { extras, shows, back, close, onReturn } = useWindow<Record<string, Id | undefined>>()
  const window = currentWindow()!
  const { idName } = 'idName' in options ? options : {}
  const id = ref(idName ? (extras[idName] ?? '') : 'id' in options ? (options.id ?? '') : '') as Ref<Id>
  // After its first save the form "new visit" becomes "visit 12": opening visit 12 then brings this window to the front.
  if (idName) watch(id, (now) => shows({ [idName]: now }), { flush: 'sync' })
  const isStored = () => id.value !== ''
  const act = isStored() ? '修改' : '创建'

  /**
   * The user has left the form of a new record and opened it again, perhaps to write about another customer. The record is
   * stored by now, so it keeps its customer.
   */
  const keepsCustomer = computed(() => !loadNew && isStored() && window.isBack && isStoredByNow(window))

  /**
   * He has come back while the first save is still running: another customer would get this record, texts and all. Looks only
   * for waiting dialogs that let him go on, since the others block the form anyway.
   */
  const isCreating = () => window.isBack && !isStored() && window.waits.some(({ blocks }) => !blocks)

  const fields = (typeof options.fields === 'function' ? options.fields(isStored) : options.fields).map(
    (field) =>
      field.field === 'customerId'
        ? {
            ...field,
            readonly: (entry: Entry) => keepsCustomer.value || isCreating() || !!field.readonly?.(entry),
          }
        : field,
  )
  const form = useForm<Entry>(fields, start, { onChange, isFormReadonly: () => !!readonlyReason.value })
  async function loadStored(): Promise<Stored | null> {
    const before = requestsSent()
    const found = await load(id.value)
    if (import.meta.env.DEV && found && (found as object) !== start && requestsSent() === before)
      throw new Error(`The form of "${record}" must load its record from the server`)
    return found
  }
  const loaded = useRecord(
    async (): Promise<{ found?: Stored & { id?: Id } } | null> => {
      if (!isStored() && !loadNew) return {}
      const found = recordIn(await (isStored() ? loadStored() : loadNew!()))
      return found && { found }
    },
    { wait: loading },
  )
  const found = computed(() => loaded.record.value?.found)
  // Not while loading: the answer to an older request may come last, and would bring back old texts.
  watch(
    found,
    (now) => {
      if (!now) return
      if (!isStored()) id.value = now.id ?? ''
      form.fill(now as never)
    },
    { flush: 'sync' },
  )
  const readonlyReason: Ref<string> = computed(
    () => (isStored() && found.value && whyReadonly?.(found.value)) || '',
  )
  watch([readonlyReason, found], ([now], [before, foundBefore]) => {
    if (!now || before) return
    // Discard restored input, which would look like saved content. Keep what was typed just now: the user can copy it.
    if (foundBefore) toast('记录已不能修改，您填写的内容没有保存')
    else if (form.discardChanges()) toast('记录已不能修改，上次的内容没有恢复')
  })
  // The record may have been changed meanwhile, for instance by the user on his PC.
  onReturn(() => isStored() && !isSaving(window) && void loaded.reload({ background: true }))

  // A new form that nobody has touched proposes the current day, also if it stayed open overnight.
  let proposedDay = today()
  onReturn(() => {
    const proposed = fields.filter(
      ({ control, field }) => control === 'day' && form.entry[field] === proposedDay,
    )
    proposedDay = today()
    if (isStored() || hasUnsavedInput(window)) return
    form.suggest(Object.fromEntries(proposed.map(({ field }) => [field, proposedDay])) as Partial<Entry>)
  })

  const groups: { group: PhotoGroup; when?(): boolean }[] = []
  const inUse = () => groups.flatMap(({ group, when }) => (!when || when() ? group : []))
  const deletion = useDeletion(isStored)
  const recordName = () => (isStored() ? `${record} ${id.value}` : undefined)
  const { write } = useWrite(recordName)
  // Days and amounts come back from the server in another format.
  const texts = fields.filter(({ control }) =>
    ['text', 'phone', 'long', 'choice', 'several', 'search'].includes(control),
  )

  /**
   * Asks the user whether he is correcting the stored record or writing a new one, whose text would otherwise replace it. See
   * `useFirstSave`.
   */
  async function choose(stored: Id, sent: Entry, { atSave } = { atSave: false }): Promise<boolean> {
    const isCorrected = !atSave && JSON.stringify(sent) !== JSON.stringify(form.entry)
    /** Photos aren't moved to a new form: they may belong to the stored record. */
    const losesPhotos =
      atSave && Object.keys(unsavedInput(window)).some((part) => /^(photos|cards)/.test(part))
    const text = [
      '上次提交的内容已经保存',
      isCorrected && '，之后的修改还没有保存',
      '。要修改那一份，还是新建一份？',
      losesPhotos && '如果新建，照片需要重新添加。',
    ]
    const question = { text: text.filter(Boolean).join(''), buttons: ['修改那一份', '新建一份'] }
    const choice = await inWindow(window, () => ask(question))
    const isNew = choice === 1
    if (choice < 0) {
      // The back key leaves the form, which asks again the next time.
      if (!atSave) back()
    } else if (isNew && atSave) startAgain(window, { withTexts: true })
    else {
      id.value = stored
      form.saved(sent)
      if (isNew) startAgain(window, { keep: !!idName })
      else if (!atSave) void loaded.reload({ background: true })
    }
    return choice === 0
  }
  const store = useFirstSave<Entry & { customerId?: Id }>({
    id,
    entry: form.entry,
    findOwn: options.findOwn ?? (async () => []),
    async hasValues(id, sent) {
      const record = await options.load(id)
      // Some records lack some of the fields.
      const isAlike = ({ field }: FormField<Entry>) =>
        [sent[field], ''].some((value) => withoutSpaces(value) === withoutSpaces(record?.[field as never]))
      return !!record && texts.every(isAlike)
    },
    choose: storeFirst || options.isFinal || options.isOnlyOne ? undefined : choose,
  })

  async function send({ status }: SaveButton<Stored, Answer>) {
    if (storeFirst && !(await storeFirst())) return undefined
    let photoIds = ''
    for (const group of inUse()) {
      const ids = await group.ids()
      if (ids === undefined) return undefined
      photoIds += ids
    }
    const content = options.isFinal
      ? JSON.stringify([photoIds, ...texts.map(({ field }) => form.entry[field])])
      : undefined
    return store(
      (id) => options.save({ ...form.entry }, { id, photoIds, status, found: found.value }),
      content,
    )
  }

  return {
    /** For titles: "修改" or "创建". */
    act,
    id,
    form,
    entry: form.entry,
    /** The record as it was loaded; `undefined` if it is new. */
    found,
    loaded,
    readonlyReason,
    keepsCustomer,
    about: computed(() => (found.value && secondStepAbout?.(found.value)) || ''),
    isStep: !!secondStepAbout,
    buttons: computed(() =>
      readonlyReason.value ? [] : options.buttons.filter(({ when }) => !when || when(found.value)),
    ),
    write,
    /** Runs a save: the first one creates the record, later ones update it. */
    store,

    /** Deletes a photo that wasn't added through `photos` below. */
    deletePhoto: deletion.remove,

    /** Adds photos to the form; its save waits for their uploads. `when` returns false if the record has no such photos. */
    photos(
      owner: (id: Id) => FileOwner,
      { when, ...more }: PhotoGroupOptions & { when?(): boolean } = {},
    ): PhotoGroup {
      const group = usePhotoGroup(() => owner(id.value), {
        storeFirst,
        isReadonly: () => !!readonlyReason.value,
        remove: deletion.remove,
        ...more,
        onChanged() {
          noteChange(recordName())
          more.onChanged?.()
        },
      })
      groups.push({ group, when })
      return group
    },

    save(button: SaveButton<Stored, Answer>): void {
      const isDraft = !button.status
      const problems = [form.check({ isDraft }), ...inUse().map((group) => !isDraft && group.check())]
      const problem = problems.find(Boolean)
      if (problem) return void (problemsInDialog ? showMessage(problem) : toast(problem))
      const isUploading = inUse().some(({ added }) => added.value.length)
      void write(() => send(button), {
        wait: isUploading ? '图片上传中...' : wait,
        confirmRetry,
        changed: () => changed(button.status),
        then(answer) {
          const { done = SAVED, step, next = step, keepsOpen = !!step } = button
          // Not after a new record: the removed photos may belong to the one before.
          if (isStored()) deletion.saved()
          id.value = answer.id ?? id.value
          const isHere = isOpen(window)
          // If the user left before the second step could open, keep his input: when he returns, the form is as he left it.
          if (isHere || !step) form.saved()
          if (done !== false) toast(done || (isHere ? '' : SAVED))
          const following = next?.({ ...answer, id: id.value })
          if (keepsOpen) void loaded.reload({ silent: true })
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
