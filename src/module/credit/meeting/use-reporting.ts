import { computed, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { useWindow } from '@/host/use-window'
import { fire } from '@/host/windows'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { REPORTING } from '@/records/meeting/codes'
import { creditRiskMeeting, meetingToReport, type ReportStatus } from '../pages'
import { emptyDraft } from './actions'
import type { Room } from './use-room'
import { sendingNotes } from './use-saying'

interface Options {
  /** Message if the report can't be sent now, otherwise `undefined`. */
  problem(): string | undefined
  /** Opens the dialog "自由沟通". */
  talk(): void
}

/** Sends the report that the user writes on a separate page, and tells that page about the progress. */
export function useReporting({ id, records, liveState, saying }: Room, { problem, talk }: Options) {
  const { onAnswer } = useWindow(creditRiskMeeting)
  const ownId = app.getUser().crmUserId
  const tell = (status: ReportStatus) => fire(meetingToReport, 'reportStatus', { meetingId: id, ...status })

  /** One report is enough for the business group: once a colleague has reported, the meeting goes on. */
  const tooLate = computed(() => {
    if (same(liveState.node, REPORTING)) return undefined
    const report = records.value.find(({ type, result }) => same(type, 1) && !result)
    return report && !same(report.participantId, ownId)
      ? `${report.participantName ?? '同事'}已汇报，您的内容可作为补充在自由沟通中发布。`
      : undefined
  })
  watch(tooLate, (note) => note && !saying.isBusy() && tell({ note }))

  function moveToTalk(note: string) {
    const { drafts } = saying
    drafts.talk.text = [drafts.talk.text, drafts.report.text].filter(Boolean).join('\n')
    Object.assign(drafts.report, emptyDraft())
    saying.underway.value = undefined
    tell({ isMoved: true })
    talk()
    toast(note, { middle: true, ms: 4000 })
  }

  onAnswer(meetingToReport, 'reportMsg', ({ content }) => {
    saying.drafts.report.text = content
    if (tooLate.value) return moveToTalk(tooLate.value)
    const note = problem()
    if (note || !saying.say('report')) tell({ note: note ?? '刚才的内容还没有发出，请稍后再汇报。' })
  })
  watch(
    saying.underway,
    (now) => {
      if (now?.name !== 'report') return
      if (now.state === 'missing' && tooLate.value) moveToTalk(tooLate.value)
      else tell({ note: sendingNotes[now.state], isWaiting: now.state !== 'missing' })
    },
    // `sync`: the page has to know at once that the room has received the report.
    { flush: 'sync' },
  )

  return { reported: () => tell({ isSaid: true }) }
}
