import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { onNetworkChange } from '@/host/network'
import { currentWindow } from '@/host/windows'
import {
  findMeetingFile,
  findMeetingInfo,
  getPhotoAddress,
  meetingAddress,
  type MeetingFrame,
  type MeetingRecord,
} from '@/api/risk-meeting'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import { CONVENING, isFirstLevel, SUMMARY } from '@/records/meeting/codes'
import { askServer } from '@/ui/data/requests'
import { useRecord } from '@/ui/data/use-record'
import type { ActionName } from './actions'
import { createChannel } from './channel'
import { useSaying } from './use-saying'
import { useTalkPhotos } from './use-talk-photos'
import { isVote, useVotes } from './use-votes'

/** After so long in the background a phone can't know whether its line still holds. */
const LONG = 30_000
/** A meeting that waits to be convened is looked at again after this time. */
const LOOK_AGAIN = 15_000

/** Operations that the assistant of the room announces, by the `status` of their records. */
const MEMBERS_CHANGED = 3
const FILES_ADDED = 4

/** A meeting as a member sees it: its record, what is said, and what he may say. */
export function useRoom(id: Id, said: (name: ActionName) => void) {
  const window = currentWindow()!
  const own = app.getUser().crmUserId

  /** How the meeting stands. Frames of the line tell it sooner than the record. */
  const standing = reactive({ node: 0 as Code, status: 0 as Code, opType: 0 as Code, maintainable: false })
  /** False from the summary on: then nobody can say anything, and no line is needed. */
  const isLive = () => Number(standing.node) < SUMMARY
  let frames = 0
  const meeting = useRecord(
    async () => {
      const before = frames
      const found = await findMeetingInfo(id)
      // A frame that came meanwhile is newer.
      if (found && before === frames) {
        standing.node = found.node ?? standing.node
        standing.status = found.status ?? standing.status
      }
      return found
    },
    // A meeting that waits to be convened loads again by itself, also after a failure.
    { wait: '', fail: () => (isConvening.value ? false : undefined) },
  )
  const files = useRecord(() => findMeetingFile(id))
  const isConvening = computed((): boolean => {
    const { node, status } = standing
    return same(status, 0) && same(node, CONVENING) && isFirstLevel(meeting.record.value ?? {})
  })

  const records = shallowRef<readonly MeetingRecord[]>([])
  /** How many records of others have come since the user looked. */
  const news = ref(0)
  /** The first frame has come, so the page knows which tabs to show. */
  const isHeard = ref(false)
  const { votes, toVote, askWhoIsMissing, askSoon } = useVotes(id, records, isLive)

  function hear({ recordList, opType, node, status, maintainable }: MeetingFrame, isFirst: boolean) {
    const known = new Set(records.value.map((record) => String(record.id)))
    const added = recordList.filter(({ id }) => !known.has(String(id)) && known.add(String(id)))
    if (added.length) records.value = [...records.value, ...added]

    const isLate = Number(node) > 0 && Number(node) < Number(standing.node)
    if (Number(node) || Number(status)) frames++
    if (Number(opType)) standing.opType = opType!
    if (Number(node)) standing.node = node!
    if (Number(status)) standing.status = status!
    standing.maintainable ||= !!maintainable
    // A step back may be a frame that was overtaken by another one. The first frame of a new line settles it.
    if (isLate && !isFirst) channel.renew()

    if (isHeard.value) {
      news.value += added.filter(({ participantId }) => !same(participantId, own)).length
      const operations = added.filter(({ type }) => same(type, 4))
      const isOperation = (code: number) => operations.some((each) => same(each.status, code))
      if (operations.length || !isLive() || isFirst) void meeting.reload({ silent: true })
      if (isOperation(FILES_ADDED)) void files.reload()
      if (isOperation(MEMBERS_CHANGED) || isFirst) void askWhoIsMissing()
      else if (added.some(isVote)) askSoon()
    } else if (isLive()) void askWhoIsMissing()
    isHeard.value = true
    saying.look(isFirst, opType)
  }

  const channel = createChannel({ address: () => meetingAddress(id), isLive, hear })
  const saying = useSaying({ records, standing, channel }, said)

  watch(
    () => meeting.record.value && !isConvening.value,
    (isHeld) => isHeld && channel.open(),
  )
  // Without a line only the record's own buttons are left.
  watch(channel.isOpen, (isOpen) => !isOpen && (standing.opType = 0))

  /** For changes that the user has made on another page. */
  function refresh(): void {
    void meeting.reload({ silent: true })
    if (!isConvening.value) channel.open()
  }

  /** Brings the room up to date: by a new line, or by the record while there is none. */
  function catchUp(): void {
    if (!meeting.record.value || isConvening.value) void meeting.reload({ silent: true })
    else channel.renew()
  }

  // Nobody tells the phone that the meeting has been convened.
  let timer: ReturnType<typeof setTimeout> | undefined
  watch([meeting.state, isConvening], ([state]) => {
    clearTimeout(timer)
    if (isConvening.value && state !== 'loading') timer = setTimeout(catchUp, LOOK_AGAIN)
  })

  let left = Date.now()
  const stops = [
    onLife((event) => {
      if (event === 'pause') left = Date.now()
      else if (!channel.isOpen.value || Date.now() - left > LONG) catchUp()
    }),
    onNetworkChange((type) => {
      if (type === 'none') toast('网络不给力，请检查网络设置。', { middle: true })
      catchUp()
    }),
  ]
  onScopeDispose(() => {
    stops.forEach((stop) => stop())
    clearTimeout(timer)
    channel.close()
  })

  // The user has left with an unsent text: he isn't in the meeting until he comes back for it.
  watch(
    () => !!window.parkedUntil,
    (isParked) => (isParked ? channel.close() : refresh()),
  )

  const photoAddress = ref('')
  async function findPhotos() {
    photoAddress.value ||= (await askServer(getPhotoAddress, { fail: false })) ?? ''
    return photoAddress.value
  }
  void findPhotos()

  return {
    id,
    meeting,
    files,
    standing,
    isConvening,
    isLive,
    records,
    news,
    isHeard,
    votes,
    toVote,
    channel,
    saying,
    photoAddress,
    findPhotos,
    photos: useTalkPhotos(id, () => saying.drafts.talk.photos),
    refresh,
  }
}

export type Room = ReturnType<typeof useRoom>
