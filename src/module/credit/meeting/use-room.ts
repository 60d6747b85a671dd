import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { onLife } from '@/host/life'
import { onNetworkChange } from '@/host/network'
import { useWindow } from '@/host/use-window'
import {
  findMeetingFile,
  findMeetingInfo,
  findToVoteUserList,
  getPhotoAddress,
  meetingAddress,
  type MeetingFrame,
  type MeetingRecord,
} from '@/api/risk-meeting'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import { CONVENING, isFirstLevel, OVER, SUMMARY } from '@/records/meeting/codes'
import { run } from '@/ui/run'
import { useRecord } from '@/ui/use-record'
import type { ActionName } from './actions'
import { createChannel } from './channel'
import { useSaying } from './use-saying'
import { useTalkPhotos } from './use-talk-photos'

export const isVote = ({ type, result }: MeetingRecord) => same(type, 1) && !!result

/** After so long away a phone can't know whether its line still holds. */
const LONG = 30_000

/** A meeting as somebody sees it who sits in it: its record, what is said, and what he may say. */
export function useRoom(id: Id, said: (name: ActionName) => void) {
  const { later } = useWindow()
  const own = app.getUser().crmUserId

  /** What frames tell, over what the record tells. */
  const standing = reactive({ node: 0 as Code, status: 0 as Code, opType: 0 as Code, maintainable: false })
  let frames = 0
  const meeting = useRecord(
    async () => {
      const before = frames
      const found = await findMeetingInfo(id)
      // What came over the line meanwhile is newer.
      if (found && before === frames)
        Object.assign(standing, { node: found.node ?? 0, status: found.status ?? 0 })
      return found
    },
    { wait: '' },
  )
  const files = useRecord(() => findMeetingFile(id))
  const isConvening = computed(() => {
    const { node, status } = standing
    return same(status, 0) && same(node, CONVENING) && isFirstLevel(meeting.record.value ?? {})
  })

  const records = shallowRef<readonly MeetingRecord[]>([])
  /** What others have said since the user looked. */
  const news = ref(0)
  /** The first frame is there, so that the page knows what to show. */
  const isHeard = ref(false)

  const votes = computed(() => records.value.filter(isVote))
  const asked = shallowRef<Awaited<ReturnType<typeof findToVoteUserList>>>([])
  /** The votes that were there when it was asked who is missing. */
  const counted = shallowRef(0)
  const toVote = computed(() => {
    const since = votes.value.slice(counted.value)
    return asked.value.filter(
      (user) =>
        !since.some((vote) => same(vote.participantId, user.id) || vote.participantName === user.userName),
    )
  })
  async function askWhoIsMissing() {
    const count = votes.value.length
    const users = await run(() => findToVoteUserList(id))
    if (!users) return
    asked.value = users
    counted.value = count
  }
  /** All phones hear of a vote at once, and needn't all ask at once. */
  let willAsk = false
  function askSoon() {
    if (willAsk) return
    willAsk = true
    later(3000, () => {
      willAsk = false
      void askWhoIsMissing()
    })
  }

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
    // A step back may be a frame that was overtaken by another one; the first one of a new line tells.
    if (isLate && !isFirst) channel.renew()

    const isOperation = (...codes: number[]) =>
      added.some((record) => same(record.type, 4) && codes.some((code) => same(record.status, code)))
    if (isHeard.value) {
      news.value += added.filter(({ participantId }) => !same(participantId, own)).length
      const isEnding = same(standing.node, SUMMARY) || same(standing.node, OVER)
      if (isEnding || isOperation(1, 4)) void meeting.reload({ silent: true })
      if (isOperation(4)) void files.reload()
      if (added.some(isVote)) askSoon()
    } else if (isLive()) void askWhoIsMissing()
    isHeard.value = true
    saying.look(isFirst, opType)
  }

  const isLive = () => Number(standing.node) < SUMMARY
  const channel = createChannel({ address: () => meetingAddress(id), isLive, hear })
  const saying = useSaying({ records, standing, channel }, said)

  watch(
    () => meeting.record.value && !isConvening.value,
    (isHeld) => isHeld && channel.open(),
  )
  // Without a line only the record's own buttons are left.
  watch(channel.isOpen, (isOpen) => !isOpen && (standing.opType = 0))

  let left = Date.now()
  const stops = [
    onLife((event) => {
      if (event === 'pause') left = Date.now()
      else if (!isConvening.value && (!channel.isOpen.value || Date.now() - left > LONG)) channel.renew()
    }),
    onNetworkChange((type) => {
      if (type === 'none') toast('网络不给力，请检查网络设置。', { middle: true })
      if (!isConvening.value) channel.renew()
    }),
  ]
  onScopeDispose(() => {
    stops.forEach((stop) => stop())
    channel.close()
  })

  const photoAddress = ref('')
  async function findPhotos() {
    photoAddress.value ||= (await run(getPhotoAddress, { fail: false })) ?? ''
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
    /** Somebody else has changed the meeting, or the user has on another page. */
    refresh(): void {
      void meeting.reload({ silent: true })
      if (!isConvening.value) channel.open()
    },
  }
}

export type Room = ReturnType<typeof useRoom>
