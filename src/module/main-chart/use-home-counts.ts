import { reactive, ref } from 'vue'
import { setIconBadge } from '@/host/push'
import { getRemindAndReadMsgCount, type HomeCounts } from '@/api/message'
import { app } from '@/common/app'
import { run } from '@/ui/run'

/** What waits for the user. A count that doesn't come leaves the last one. */
export function useHomeCounts() {
  const counts = reactive<HomeCounts>({
    remindCount: 0,
    alertCount: 0,
    ancmtCount: 0,
    reportAncmtCount: 0,
    meetingCount: 0,
    meetingCCount: 0,
    itviewSuperviseCount: 0,
    superviseCountFinished: 0,
    scheduleToDosCount: 0,
  })
  /** The first answer has come, or will not come. */
  const settled = ref(false)
  /** Counts have come at least once; until then their zeros say nothing. */
  const known = ref(false)

  async function recount(wait?: string) {
    const answer = await run(() => getRemindAndReadMsgCount(app.getUser().crmUserId), { wait, fail: false })
    if (answer) {
      for (const name of Object.keys(counts) as (keyof HomeCounts)[]) counts[name] = Number(answer[name] ?? 0)
      setIconBadge(counts.remindCount)
      known.value = true
    }
    settled.value = true
  }
  return { counts, settled, known, recount }
}
