import { reactive, shallowRef, watch, type Ref } from 'vue'
import { toast } from '@/host/dialogs'
import type { MeetingRecord, SentRecord } from '@/api/risk-meeting'
import { app } from '@/common/app'
import { same, type Code } from '@/common/types'
import { useAutosave } from '@/ui/data/use-autosave'
import { actionOf, emptyDraft, meetingActions, TALKING, VOTING, type ActionName, type Draft } from './actions'

/** A record that was sent, but hasn't come back from the server yet. */
interface Underway {
  name: ActionName
  record: SentRecord
  /** How many equal records the user had sent before. */
  before: number
  /** Buttons that the user had (`opType`), to restore them if the record was lost. */
  opType: Code
  /** "unsure": the connection broke first. "missing": it isn't among the records loaded afterwards. */
  state: 'sent' | 'unsure' | 'missing'
}

/** Notes for the user about these states. */
export const sendingNotes: Record<Underway['state'], string | undefined> = {
  sent: undefined,
  unsure: '连接中断，还不知道是否已经发出。重新连接后会自动核对，请不要重复发送。',
  missing: '会议记录中没有刚才的内容，请核对后重新发送。',
}

/** Without an answer after this time the phone reconnects. */
const ANSWER_TIMEOUT = 8000
/** After a reconnect the server may still be storing the record, so wait before calling it missing. */
const CHECK_DELAY = 2000

const flat = (value: unknown) => String(value ?? '').replace(/\s+/g, '')
const parts = ['type', 'status', 'result', 'content', 'picJson'] as const
/**
 * True if a record is the one that was sent. The server may add to it, e.g. `status` 0 or an empty list of photos, so
 * only fields that were sent are compared; for a vote only its result.
 */
function isAlike(record: MeetingRecord, sent: SentRecord): boolean {
  const compared = sent.result ? (['type', 'result'] as const) : parts.filter((part) => sent[part])
  return compared.every((part) => flat(record[part]) === flat(sent[part]))
}

interface Room {
  records: Readonly<Ref<readonly MeetingRecord[]>>
  liveState: { opType: Code; node: Code }
  channel: { isOpen: Readonly<Ref<boolean>>; send(record: object): boolean; renew(): void }
}

/**
 * Sends records to a meeting, one at a time. A record counts as sent when the server returns it. If the connection
 * breaks before, the records loaded afterwards decide. Nothing is sent again by itself, and the text is kept.
 */
export function useSaying({ records, liveState, channel }: Room, onSent: (name: ActionName) => void) {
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

  const ownId = app.getUser().crmUserId
  const countOf = (record: SentRecord) =>
    records.value.filter((each) => same(each.participantId, ownId) && isAlike(each, record)).length

  const setState = (state: Underway['state']) => (underway.value = { ...underway.value!, state })
  watch(channel.isOpen, (isOpen) => {
    if (!isOpen && underway.value?.state === 'sent') setState('unsure')
  })

  /** An answer is awaited: until then nothing else can be sent. */
  const isBusy = () => !!underway.value && underway.value.state !== 'missing'

  return {
    drafts,
    underway,
    isBusy,

    /** Message if the input is incomplete, otherwise `undefined`. */
    problemOf(name: ActionName): string | undefined {
      const { noChoice, noText } = actionOf(name)
      const draft = drafts[name]
      return noChoice && !draft.choice ? noChoice : noText && !isWritten(draft) ? noText : undefined
    },

    say(name: ActionName): boolean {
      if (isBusy()) return false
      const record = actionOf(name).record(drafts[name])
      const next: Underway = {
        name,
        record,
        before: countOf(record),
        opType: liveState.opType,
        state: 'sent',
      }
      if (!channel.send({ ...record, node: liveState.node })) {
        toast('会议室未连接，内容已保留，请稍后再发送', { middle: true })
        return false
      }
      underway.value = next
      // Remove the button for voting at once, so that nobody votes twice. The server's answer may bring it back.
      if (same(record.type, 1) && same(liveState.opType, VOTING)) liveState.opType = TALKING
      clearTimeout(timer)
      timer = setTimeout(() => underway.value === next && channel.renew(), ANSWER_TIMEOUT)
      return true
    },

    /** Call it with every web-socket message, after adding its records. */
    look(isFirst: boolean, opType?: Code): void {
      if (!underway.value) return
      const { name, record, before, state } = underway.value
      const action = actionOf(name)
      if (countOf(record) > before) {
        underway.value = undefined
        // The user may have typed something new: keep it. A vote can't be repeated, so its input is always cleared.
        if (record.result || JSON.stringify(action.record(drafts[name])) === JSON.stringify(record))
          Object.assign(drafts[name], emptyDraft(), action.keepsChoice && { choice: drafts[name].choice })
        if (state !== 'sent') toast('刚才的内容已经发出', { middle: true })
        onSent(name)
      } else if (isFirst && state !== 'missing') {
        if (!opType) liveState.opType = underway.value.opType
        const awaited = underway.value
        clearTimeout(timer)
        timer = setTimeout(
          () => underway.value === awaited && channel.isOpen.value && setState('missing'),
          CHECK_DELAY,
        )
      }
    },
  }
}

export type Saying = ReturnType<typeof useSaying>
