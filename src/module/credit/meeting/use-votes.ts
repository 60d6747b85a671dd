import { computed, shallowRef, type Ref } from 'vue'
import { useWindow } from '@/host/use-window'
import { currentWindow } from '@/host/windows'
import { findToVoteUserList, type MeetingRecord } from '@/api/risk-meeting'
import { same, type Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'

export const isVote = ({ type, result }: MeetingRecord) => same(type, 1) && !!result

/** Several votes within this time cause one request. */
const PAUSE = 3000
/** A failed request is sent again after this time. */
const RETRY = 15_000

/** Votes of a meeting and, while it runs, the members whose vote is missing. */
export function useVotes(id: Id, records: Readonly<Ref<readonly MeetingRecord[]>>, isLive: () => boolean) {
  const { later } = useWindow()
  // Must be called now: when a message arrives, another page may be in front.
  const window = currentWindow()
  const votes = computed(() => records.value.filter(isVote))

  type Users = Awaited<ReturnType<typeof findToVoteUserList>>
  /** Last answer of the server, and the number of votes when it was requested. */
  const missing = shallowRef<{ users: Users; votes: number }>({ users: [], votes: 0 })
  const toVote = computed(() => {
    if (!isLive()) return []
    const since = votes.value.slice(missing.value.votes)
    const hasVoted = ({ id, userName }: Users[number]) =>
      since.some((vote) => same(vote.participantId, id) || vote.participantName === userName)
    return missing.value.users.filter((user) => !hasVoted(user))
  })

  let requests = 0
  async function askWhoIsMissing({ fail }: { fail?: false } = {}) {
    const request = ++requests
    const count = votes.value.length
    const users = await askServer(() => findToVoteUserList(id), { fail, window })
    if (request !== requests) return
    if (users) missing.value = { users, votes: count }
    else later(RETRY, () => request === requests && isLive() && void askWhoIsMissing({ fail: false }))
  }

  let willAsk = false
  function askSoon() {
    if (willAsk) return
    willAsk = true
    later(PAUSE, () => {
      willAsk = false
      void askWhoIsMissing()
    })
  }

  return { votes, toVote, askWhoIsMissing, askSoon }
}
