import { ref, watch } from 'vue'
import { toast } from '@/host/dialogs'
import { currentWindow, isOpen } from '@/host/windows'
import { findInterviewDetailById, getInterviewPage, saveInterviewParentInfoNew } from '@/api/visit'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import type { Code } from '@/common/types'
import { isInReview } from '@/records/review/review'
import { visitChanged, visitWritten } from '@/records/visit/visit-changed'
import { attempt, NETWORK_FAILED, askServer } from '@/ui/data/requests'
import { ownIn } from '@/ui/record-form/own-records'
import type { RecordForm, Saved } from '@/ui/record-form/use-record-form'
import { headNames, takeNames, type StoredVisit, type VisitEntry } from './visit-entry'

export const ownDrafts = ownIn(
  getInterviewPage,
  () => ({ statusList: '0', createByName: app.getUser().crmUserName }),
  ({ proCstmrInterviewDetail }) => proCstmrInterviewDetail.id,
)

type VisitForm = Pick<RecordForm<VisitEntry, StoredVisit, Saved>, 'id' | 'form' | 'found' | 'store'>

/** Autosaves the head of a visit once it is complete. The user can go on meanwhile: later changes are stored next. */
export function useStoredHead({ id, form, found, store: save }: VisitForm) {
  const window = currentWindow()!
  const { entry } = form
  const head = (values = entry) => JSON.stringify(headNames.map((name) => String(values[name])))
  const isComplete = () => headNames.every((name) => entry[name] !== '')
  /** Head as the server has it, as JSON. */
  let storedHead = ''
  /** Status of the review. Each save makes the visit a draft again. */
  const status = ref<Code>()
  let storing: Promise<void> | undefined
  watch(
    found,
    (visit) => {
      if (!visit) return
      // From the server's version, not from the form: the user may already have changed that.
      storedHead = head(visit)
      status.value = visit.status
      void takeNames(form)
    },
    { flush: 'sync' },
  )

  async function store() {
    while (isComplete() && head() !== storedHead) {
      const sent = head()
      const { createCompanyId, createDepId, customerId, interviewType, interviewUserIds } = entry
      const fields = { createCompanyId, createDepId, customerId, interviewType, interviewUserIds }
      const { answer, problem } = await attempt(
        () => save((stored) => saveInterviewParentInfoNew({ id: stored, ...fields })),
        { wait: '保存中...', window },
      )
      id.value = answer?.id ?? id.value
      visitChanged()
      visitWritten()
      // The user has decided not to send it again.
      if (problem === undefined && answer === undefined) return
      if (problem !== undefined || id.value === '') {
        if (isOpen(window)) toast(problem ?? NETWORK_FAILED)
        return
      }
      storedHead = sent
      if (isInReview({ status: status.value })) toast('走访表已变为待提交，请重新提交')
      status.value = 0
    }
    if (head() === storedHead) void takeDate()
  }

  /** Shows the date that the server may have given to a new visit. */
  async function takeDate() {
    const stored = await askServer(() => findInterviewDetailById(id.value), { fail: false, window })
    const interviewDate = day(stored?.proCstmrInterviewDetail.interviewDate)
    if (interviewDate) form.suggest({ interviewDate })
  }

  return {
    isComplete,
    status,
    /** Stores the head if it has changed. Returns true if the server has it as shown. */
    async store(): Promise<boolean> {
      if (head() !== storedHead) await (storing ??= store().finally(() => (storing = undefined)))
      return head() === storedHead
    },
  }
}
