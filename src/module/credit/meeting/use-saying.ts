import { reactive, shallowRef, watch, type Ref } from 'vue'
import { toast } from '@/host/dialogs'
import type { MeetingRecord, SentRecord } from '@/api/risk-meeting'
import { app } from '@/common/app'
import { same, type Code } from '@/common/types'
import { useAutosave } from '@/ui/data/use-autosave'
import { actionOf, emptyDraft, meetingActions, TALKING, VOTING, type ActionName, type Draft } from './actions'

/** What has gone out and hasn't come back. */
interface Underway {
  name: ActionName
  record: SentRecord
  /** How often the user had said just that before. */
  before: number
  /** What he might do by then. */
  opType: Code
  /** "unsure": the line broke first. "missing": it isn't among the records that came after. */
  state: 'sent' | 'unsure' | 'missing'
}

/** What the user has to know of it. */
export const sendingNotes: Record<Underway['state'], string | undefined> = {
  sent: undefined,
  unsure: '连接中断，还不知道是否已经发出。重新连接后会自动核对，请不要重复发送。',
  missing: '会议记录中没有刚才的内容，请核对后重新发送。',
}

/** So long an answer may take until the phone looks whether the line still holds. */
const PATIENCE = 8000
/** After a break the server may still be busy with what came over the earlier line, so the phone waits for it a little. */
const AFTERMATH = 2000

const flat = (value: unknown) => String(value ?? '').replace(/\s+/g, '')
const parts = ['type', 'status', 'result', 'content', 'picJson'] as const
/**
 * Whether a record says what was sent. The server may add to it, say `status` 0 or an empty list of photos, so only what was
 * sent is compared; of a vote its result is enough.
 */
function isAlike(record: MeetingRecord, sent: SentRecord): boolean {
  const compared = sent.result ? (['type', 'result'] as const) : parts.filter((part) => sent[part])
  return compared.every((part) => flat(record[part]) === flat(sent[part]))
}

interface Room {
  records: Readonly<Ref<readonly MeetingRecord[]>>
  standing: { opType: Code; node: Code }
  channel: { isOpen: Readonly<Ref<boolean>>; send(record: object): boolean; renew(): void }
}

/**
 * Says things in a meeting, one after the other. What went out counts as said when it comes back among the records. Where
 * the line breaks before that, the next records tell; nothing is ever sent again by itself, and what was written stays.
 */
export function useSaying({ records, standing, channel }: Room, said: (name: ActionName) => void) {
  const names = Object.keys(meetingActions) as ActionName[]
  const drafts = reactive(Object.fromEntries(names.map((name) => [name, emptyDraft()]))) as Record<
    ActionName,
    Draft
  >
  const underway = shallowRef<Underway>()
  let timer: ReturnType<typeof setTimeout> | undefined

  const isWritten = ({ text, photos }: Draft) => !!text.trim() || photos.length > 0
  const written = () => Object.fromEntries(Object.entries(drafts).filter(([, draft]) => isWritten(draft)))
  const kept = useAutosave('meeting', () =>
    underway.value || Object.keys(written()).length
      ? { drafts: written(), underway: underway.value }
      : undefined,
  )
  if (kept) {
    Object.assign(drafts, kept.drafts)
    underway.value = kept.underway && { ...kept.underway, state: 'unsure' }
  }

  const own = app.getUser().crmUserId
  const countOf = (record: SentRecord) =>
    records.value.filter((each) => same(each.participantId, own) && isAlike(each, record)).length

  const setState = (state: Underway['state']) => (underway.value = { ...underway.value!, state })
  watch(channel.isOpen, (isOpen) => {
    if (!isOpen && underway.value?.state === 'sent') setState('unsure')
  })

  /** Whether an answer is awaited; until it is there nothing else can be said. */
  const isBusy = () => !!underway.value && underway.value.state !== 'missing'

  return {
    drafts,
    underway,
    isBusy,

    /** What hinders it, in words for the user. */
    problemOf(name: ActionName): string | undefined {
      const { noChoice, noText } = actionOf(name)
      const draft = drafts[name]
      return noChoice && !draft.choice ? noChoice : noText && !isWritten(draft) ? noText : undefined
    },

    say(name: ActionName): boolean {
      if (isBusy()) return false
      const record = actionOf(name).record(drafts[name])
      const next: Underway = { name, record, before: countOf(record), opType: standing.opType, state: 'sent' }
      if (!channel.send({ ...record, node: standing.node })) {
        toast('会议室未连接，内容已保留，请稍后再发送', { middle: true })
        return false
      }
      underway.value = next
      // A second vote can't leave before the server says otherwise.
      if (same(record.type, 1) && same(standing.opType, VOTING)) standing.opType = TALKING
      clearTimeout(timer)
      timer = setTimeout(() => underway.value === next && channel.renew(), PATIENCE)
      return true
    },

    /** To be called with every frame, once its records are there. */
    look(isFirst: boolean, opType?: Code): void {
      if (!underway.value) return
      const { name, record, before, state } = underway.value
      const action = actionOf(name)
      if (countOf(record) > before) {
        underway.value = undefined
        // The user may have gone on writing since. Only a vote can't be repeated.
        if (record.result || JSON.stringify(action.record(drafts[name])) === JSON.stringify(record))
          Object.assign(drafts[name], emptyDraft(), action.keepsChoice && { choice: drafts[name].choice })
        if (state !== 'sent') toast('刚才的内容已经发出', { middle: true })
        said(name)
      } else if (isFirst && state !== 'missing') {
        if (!opType) standing.opType = underway.value.opType
        const awaited = underway.value
        clearTimeout(timer)
        timer = setTimeout(
          () => underway.value === awaited && channel.isOpen.value && setState('missing'),
          AFTERMATH,
        )
      }
    },
  }
}

export type Saying = ReturnType<typeof useSaying>
