import { reactive, ref } from 'vue'
import { getMessageCount, getRemindAndReadMsgCount, type HomeCounts } from '@/api/message'
import { app } from '@/common/app'

const none: HomeCounts = {
  remindCount: 0,
  alertCount: 0,
  ancmtCount: 0,
  reportAncmtCount: 0,
  meetingCount: 0,
  meetingCCount: 0,
  itviewSuperviseCount: 0,
  superviseCountFinished: 0,
  scheduleToDosCount: 0,
}

/** What waits for the user, for all that shows it: badges, tiles, lists and the home page's card. */
export const messageCounts = reactive({ ...none })
/** Counts have come at least once; until then their zeros say nothing. */
export const countsKnown = ref(false)

let session = ''
/** Asks for the session's counts; those of a former one are forgotten. */
async function count<Answer>(request: () => Promise<Answer>, take: (answer: Answer) => void) {
  const token = app.getToken()
  if (token !== session) {
    session = token
    Object.assign(messageCounts, none)
    countsKnown.value = false
  }
  take(await request())
}

let asked: Promise<void> | undefined

/** Counts everything again. Pages that want it at the same moment ask once. */
export function countMessages(): Promise<void> {
  return (asked ??= count(
    async () => {
      await Promise.resolve()
      asked = undefined
      return getRemindAndReadMsgCount(app.getUser().crmUserId)
    },
    (answer) => {
      for (const name of Object.keys(none) as (keyof HomeCounts)[]) {
        messageCounts[name] = Number(answer[name] ?? 0)
      }
      countsKnown.value = true
    },
  ))
}

/** Counts only what there is to do. */
export const countToDos = () =>
  count(
    () => getMessageCount(app.getUser().crmUserId),
    (answer) => (messageCounts.remindCount = Number(answer) || 0),
  )
