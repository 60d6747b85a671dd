import type { Ref } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isOpen } from '@/host/windows'
import { findInterviewDetailById, getInterviewPage, saveInterviewParentInfoNew } from '@/api/visit'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Id } from '@/common/types'
import { isInReview } from '@/records/review/review'
import { visitWritten } from '@/records/visit/visit-changed'
import type { Form } from '@/ui/input/use-form'
import { attempt, NETWORK_FAILED, run } from '@/ui/run'
import { useFirstSave } from '@/ui/record-form/use-first-save'
import { headNames, type StoredVisit, type VisitEntry } from './visit-entry'

async function ownDrafts(customerId: Id): Promise<Id[]> {
  const own = { statusList: '0', createByName: app.getUser().crmUserName }
  const { list } = await getInterviewPage({ pageNo: 1, pageSize: 100, customerId, ...own })
  return list.map(({ proCstmrInterviewDetail }) => proCstmrInterviewDetail.id)
}

/**
 * Keeps the head of a visit on the server as the user has it, as soon as it is complete. The user goes on meanwhile; what
 * he changes then is stored next.
 */
export function useStoredHead(id: Ref<Id>, form: Form<VisitEntry>) {
  const window = currentWindow()!
  const { entry } = form
  const head = (of = entry) => JSON.stringify(headNames.map((name) => String(of[name])))
  const isComplete = () => headNames.every((name) => entry[name] !== '')
  /** The head as the server has it. */
  let known = ''
  let inReview = false
  let storing: Promise<void> | undefined
  const save = useFirstSave(ownDrafts, id, () => entry.customerId)

  async function store() {
    while (isComplete() && head() !== known) {
      const sent = head()
      const { createCompanyId, createDepId, customerId, interviewType, interviewUserIds } = entry
      const fields = { createCompanyId, createDepId, customerId, interviewType, interviewUserIds }
      const { answer, problem } = await attempt(
        () => save((stored) => saveInterviewParentInfoNew({ id: stored, ...fields })),
        { wait: '保存中...', window },
      )
      id.value = answer?.id ?? id.value
      visitWritten()
      if (problem !== undefined || id.value === '') {
        if (isOpen(window)) toast(problem ?? NETWORK_FAILED)
        return
      }
      known = sent
      if (inReview) toast('走访表已变为待提交，请重新提交')
      inReview = false
    }
    if (head() === known) void takeDate()
  }

  /** The server may give a new visit its date. */
  async function takeDate() {
    const stored = await run(() => findInterviewDetailById(id.value), { fail: false, window })
    const interviewDate = day(stored?.proCstmrInterviewDetail.interviewDate)
    if (interviewDate) form.suggest({ interviewDate })
  }

  return {
    isComplete,
    /** The record was loaded; the user may have changed its head already. */
    taken(visit: StoredVisit) {
      known = head(visit)
      inReview = isInReview(visit)
    },
    /** Answers whether the server has the head as it shows. */
    async store(): Promise<boolean> {
      if (head() !== known) await (storing ??= store().finally(() => (storing = undefined)))
      return head() === known
    },
  }
}
