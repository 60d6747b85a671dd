import { shallowRef, watch, type Ref } from 'vue'
import { showWaiting } from '@/host/dialogs'
import { networkType } from '@/host/network'
import { currentWindow, isSaving } from '@/host/windows'
import { app } from '@/common/app'
import { RequestFailure } from '@/common/http'
import { same, type Id } from '@/common/types'
import { mayRepeat } from '../data/requests'
import { autosaveNow, useAutosave } from '../data/use-autosave'

/** A first save that was sent and got no answer. */
interface LostSave<Entry> {
  customer: Id
  /** The form as it was sent. */
  entry: Entry
  /** See `useFirstSave`. */
  content?: string
  /** Ids of the user's own records just before it; `undefined` if they couldn't be loaded. */
  before?: Id[]
}

interface FirstSaveOptions<Entry> {
  /** The id of the record; empty until it is stored. */
  id: Ref<Id>
  entry: Entry
  /** Loads the ids of the records (about the customer, if any) that the user has created and can still change. */
  findOwn(customerId: Id): Promise<Id[]>
  /** Returns true if the stored record has exactly the values that were sent. */
  hasValues(id: Id, sent: Entry): Promise<boolean>
  /**
   * Asks the user whether he wants to change the stored record or to write a new one, and returns true for the stored one. Called
   * if he has left the form after a lost answer and opens it again. If the record can't be found at that moment, for instance
   * without network, it is called at his next save (`atSave`). `sent` are the values that the record was stored with.
   *
   * Without `choose` the next save updates the stored record.
   */
  choose?(stored: Id, sent: Entry, options?: { atSave: boolean }): Promise<boolean>
}

/** How long (ms) the user waits at most for the list of his own records: before a first save, and when he opens the form again. */
const MAX_WAIT = 3000

/**
 * Saves a form: updates its record, or creates one. If the answer to the first save was lost, the server may have created
 * the record. The next save then looks for that record and updates it, instead of creating a second one.
 */
export function useFirstSave<Entry extends { customerId?: Id }>({
  id,
  entry,
  findOwn,
  hasValues,
  choose,
}: FirstSaveOptions<Entry>) {
  const window = currentWindow()
  const lost = shallowRef<LostSave<Entry>>()
  lost.value = useAutosave('first save', () => lost.value)

  async function ownRecords(customer: Id): Promise<Id[] | undefined> {
    const session = app.getToken()
    const late = new Promise<undefined>((resolve) => {
      // If the session has expired, keep waiting: the list arrives after the user has signed in again, and never if another
      // user has.
      setTimeout(() => app.getToken() === session && resolve(undefined), MAX_WAIT)
    })
    const own = findOwn(customer).catch((error) => {
      // An expired session ends the save, too.
      if (error instanceof RequestFailure && error.kind === 'expired') throw error
      return undefined
    })
    return Promise.race([own, late])
  }

  async function findLost({ customer, entry, before }: LostSave<Entry>): Promise<Id> {
    for (const own of await findOwn(customer)) {
      if (!before!.some((old) => same(old, own)) && (await hasValues(own, entry))) return own
    }
    return ''
  }

  /** The user has opened the form again since the lost answer, perhaps to write the next record. */
  let hasReturned = false
  let isAsking = false
  async function askWhichRecord(): Promise<void> {
    hasReturned = true
    if (!window || !choose || !lost.value?.before || id.value !== '' || isAsking || isSaving(window)) return
    isAsking = true
    // Blocks the form: what he typed before the question would be lost with "新建一份".
    const done = showWaiting('', { window, blocks: true })
    const late = new Promise<Id>((resolve) => setTimeout(resolve, MAX_WAIT, ''))
    const stored = await Promise.race([findLost(lost.value).catch(() => ''), late])
    done()
    if (stored !== '' && id.value === '') await choose(stored, lost.value.entry)
    isAsking = false
  }
  if (lost.value) void askWhichRecord()
  watch(
    () => !!window?.parkedUntil,
    (isParked) => !isParked && lost.value && void askWhichRecord(),
  )

  /**
   * Returns `undefined` if the user doesn't want to send it again. `content` is only for records that can't be changed, such
   * as posts: the texts and photos that are sent. If the user has changed them since the lost save, he decides whether to
   * create a second record.
   */
  return async <Answer>(save: (id: Id) => Promise<Answer>, content?: string): Promise<Answer | undefined> => {
    const customer = entry.customerId ?? ''
    if (id.value === '' && lost.value && String(lost.value.customer) === String(customer)) {
      const found = lost.value.before && (await findLost(lost.value))
      if (found && choose && hasReturned && !(await choose(found, lost.value.entry, { atSave: true })))
        return undefined
      if (found === '' || (found && lost.value.content === content)) id.value = found
      else if (!(await mayRepeat(window))) return undefined
    }
    if (id.value === '') {
      const before = await ownRecords(customer)
      // Without network nothing is sent, so no answer can get lost.
      if (networkType() !== 'none') {
        lost.value = { customer, before, entry: { ...entry }, content }
        hasReturned = false
        // The phone may end the app before the answer comes.
        if (window) autosaveNow(window)
      }
    }
    try {
      const answer = await save(id.value)
      lost.value = undefined
      return answer
    } catch (error) {
      if (error instanceof RequestFailure && ['refused', 'expired'].includes(error.kind))
        lost.value = undefined
      throw error
    }
  }
}
