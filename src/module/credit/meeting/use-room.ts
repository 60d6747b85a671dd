import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { onNetworkChange } from '@/host/network'
import { currentWindow, isSeen } from '@/host/windows'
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

/** After this time in the background the connection may be dead without notice. */
const MAX_BACKGROUND_TIME = 30_000
/** A meeting that waits to be convened is loaded again after this time. */
const CONVENING_RELOAD = 15_000

/** `status` of records by which the room's assistant announces changes. */
const MEMBERS_CHANGED = 3
const FILES_ADDED = 4

/** A meeting as a member sees it: its record, its messages, and what he may do. */
export function useRoom(id: Id, onSent: (name: ActionName) => void) {
  const window = currentWindow()!
  const ownId = app.getUser().crmUserId

  /** Current state of the meeting: from the record first, then from each web-socket message. */
  const liveState = reactive({ node: 0 as Code, status: 0 as Code, opType: 0 as Code, maintainable: false })
  /** False from the summary on: then nobody can send anything, and no connection is needed. */
  const isLive = () => Number(liveState.node) < SUMMARY
  let frames = 0
  const meeting = useRecord(
    async () => {
      const before = frames
      const found = await findMeetingInfo(id)
      // A web-socket message that arrived meanwhile is newer.
      if (found && before === frames) {
        liveState.node = found.node ?? liveState.node
        liveState.status = found.status ?? liveState.status
      }
      return found
    },
    // A meeting that waits to be convened is loaded again by itself, also after a failure.
    { wait: '', fail: () => (isConvening.value ? false : undefined) },
  )
  const files = useRecord(() => findMeetingFile(id))
  const isConvening = computed((): boolean => {
    const { node, status } = liveState
    return same(status, 0) && same(node, CONVENING) && isFirstLevel(meeting.record.value ?? {})
  })

  const records = shallowRef<readonly MeetingRecord[]>([])
  /** Number of messages by others since the user last looked. */
  const news = ref(0)
  /** The first web-socket message has arrived, so the page knows which tabs to show. */
  const isHeard = ref(false)
  const { votes, toVote, askWhoIsMissing, askSoon } = useVotes(id, records, isLive)

  function hear({ recordList, opType, node, status, maintainable }: MeetingFrame, isFirst: boolean) {
    const known = new Set(records.value.map((record) => String(record.id)))
    const added = recordList.filter(({ id }) => !known.has(String(id)) && known.add(String(id)))
    if (added.length) records.value = [...records.value, ...added]

    const isLate = Number(node) > 0 && Number(node) < Number(liveState.node)
    if (Number(node) || Number(status)) frames++
    if (Number(opType)) liveState.opType = opType!
    if (Number(node)) liveState.node = node!
    if (Number(status)) liveState.status = status!
    liveState.maintainable ||= !!maintainable
    // An earlier step: the messages may have arrived in the wrong order. The first one after a reconnect is right.
    if (isLate && !isFirst) channel.renew()

    if (isHeard.value) {
      news.value += added.filter(({ participantId }) => !same(participantId, ownId)).length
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
  const saying = useSaying({ records, liveState, channel }, onSent)

  watch(
    () => meeting.record.value && !isConvening.value,
    (isHeld) => isHeld && channel.open(),
  )
  // Without a connection the user can't send anything, so these buttons disappear.
  watch(channel.isOpen, (isOpen) => !isOpen && (liveState.opType = 0))

  /** Call it after the user has changed the meeting on another page. */
  function refresh(): void {
    void meeting.reload({ silent: true })
    if (!isConvening.value) channel.open()
  }

  /** Gets the latest state: by a new connection, or while there is none by loading the record. */
  function catchUp(): void {
    if (!meeting.record.value || isConvening.value) void meeting.reload({ silent: true })
    else channel.renew()
  }

  // The server doesn't tell the phone that the meeting has been convened, so ask again.
  let timer: ReturnType<typeof setTimeout> | undefined
  watch([meeting.state, isConvening], ([state]) => {
    clearTimeout(timer)
    if (isConvening.value && state !== 'loading') timer = setTimeout(catchUp, CONVENING_RELOAD)
  })

  let pausedAt = Date.now()
  const stops = [
    onLife((event) => {
      if (event === 'pause') pausedAt = Date.now()
      else if (!channel.isOpen.value || Date.now() - pausedAt > MAX_BACKGROUND_TIME) catchUp()
    }),
    onNetworkChange((type) => {
      if (type === 'none' && isSeen(window)) toast('网络不给力，请检查网络设置。', { middle: true })
      catchUp()
    }),
  ]
  onScopeDispose(() => {
    stops.forEach((stop) => stop())
    clearTimeout(timer)
    channel.close()
  })

  // If the user leaves with an unsent text, the window is parked: disconnect until he comes back.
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
    liveState,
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
