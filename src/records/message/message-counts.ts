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

/** Numbers of items waiting for the user. Badges, tiles, lists and the card on the home page all show these. */
export const messageCounts = reactive({ ...none })
/** False until the first counts have arrived. Until then a 0 in `messageCounts` doesn't mean that there is nothing. */
export const countsKnown = ref(false)

let session = ''
/** Requests counts. After another sign-in those of the former user are reset first. */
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

/** Loads all counts again. Calls at the same moment share one request. */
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

/** Loads only the number of to-do items. */
export const countToDos = () =>
  count(
    () => getMessageCount(app.getUser().crmUserId),
    (answer) => (messageCounts.remindCount = Number(answer) || 0),
  )
