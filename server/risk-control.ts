/*
 * Serves the risk control pages: summaries with their confirmation, lists of meeting summaries,
 * and held meetings with memos. List requests pass their fields to select, which applies the
 * filter of the same name, and then to paged. Confirming hands the decision to decide and adds a
 * log entry for the credit if that succeeds. Memos are added straight to the shared data, where
 * the next list request finds them.
 */
import { same } from '@/common/types'
import { now } from './data'
import { summaryWorkflow, type RiskSummary } from './data/risk-controls'
import { mayDecide } from './data/workflows'
import { decide, log } from './decide'
import {
  byId,
  done,
  has,
  is,
  paged,
  refuse,
  select,
  since,
  until,
  type Ask,
  type Filters,
  type Operations,
} from './operation'

/** A summary with `showConfirm`: true if the user has to confirm it. */
const summaryFor = ({ user }: Ask, summary: RiskSummary) => ({
  ...summary,
  showConfirm: mayDecide(summaryWorkflow, summary, user),
})

/**
 * Unit filters shared by two lists. A summary holds just its department, so the company filter
 * passes if some department has both the summary's depId and the requested company id.
 */
const ofUnit = ({ data }: Ask): Filters<RiskSummary> => ({
  depId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.depId),
  companyId: ({ proCreditBasicInfo: { depId } }, id) =>
    data.departments.some((department) => same(department.id, depId) && same(department.companyId, id)),
})

export const riskControl: Operations = {
  getCreditRiskdetail(ask) {
    const found = byId(ask.data.riskSummaries, ask.fields.id)
    return found && summaryFor(ask, found)
  },
  creditRiskConfirmOrReject(ask) {
    const { recordId, opinion, remarks: updateDate = '', isReject } = ask.fields
    // The request carries in remarks the value that goes to decide as updateDate. It is put into a
    // copy, so log below still gets the request as it came.
    const seen = { ...ask, fields: { ...ask.fields, updateDate } }
    const summary = byId(ask.data.riskSummaries, recordId)
    // An isReject of "1" refuses; any other value, or none, passes. The summary may be undefined
    // here, and decide has to answer for that case too.
    const answer = decide(seen, summaryWorkflow, summary, isReject === '1' ? 'refuse' : 'pass', { opinion })
    // The page of the credit shows this opinion in its log.
    if (answer.success) log(ask, Number(summary!.creditId), '确认风控会议纪要', opinion)
    return answer
  },

  getRiskSummaryList: (ask) =>
    paged(
      select(
        ask.data.riskSummaries.filter(({ creditVariety }) => same(creditVariety, 1)),
        ask.fields,
        {
          recordCode: has(({ recordCode }) => recordCode),
          customerId: is(({ proCreditBasicInfo }) => proCreditBasicInfo.customerId),
          ...ofUnit(ask),
        },
      ),
      ask.fields,
    ),

  // Unlike getRiskSummaryList, this covers summaries of any credit variety.
  getMeetingSummaryList(ask) {
    const { data, fields } = ask
    const { list, ...counts } = paged(
      select(data.riskSummaries, fields, {
        ...ofUnit(ask),
        customerName: has(({ proCreditBasicInfo }) => proCreditBasicInfo.customerName),
        creditVariety: is(({ creditVariety }) => creditVariety),
        riskCtrlLevel: is(({ proCreditBasicInfo }) => proCreditBasicInfo.riskCtrlLevel),
        meetingDateStartTime: since(({ meetingDate }) => meetingDate),
        meetingDateEndTime: until(({ meetingDate }) => meetingDate),
      }),
      fields,
    )
    return {
      ...counts,
      list: list.map((summary) => {
        // The track is looked up after paging, so just the rows of the requested page cost a
        // search. A summary without a track gets dailyTrack undefined.
        const track = data.dailyTracks.find(({ riskCtrl }) => same(riskCtrl?.id, summary.id))
        return { ...summary, dailyTrack: track && { id: track.id, trackCode: track.trackCode } }
      }),
    }
  },
  getCreditRiskMeetingList: ({ data, fields }) =>
    paged(
      select(data.heldMeetings, fields, {
        theme: has(({ theme }) => theme),
        creditVariety: is(({ creditVariety }) => creditVariety),
        riskLevel: is(({ riskLevel }) => riskLevel),
        beforeDate: since(({ createDate }) => createDate),
        afterDate: until(({ createDate }) => createDate),
      }),
      fields,
    ),

  // An unknown id gives undefined. The role decides canMemo for the page.
  getCreditRiskMeetingdetail({ data, user, fields: { id } }) {
    const found = byId(data.heldMeetings, id)
    return found && { ...found, canMemo: user.role !== 'nobody' }
  },
  getCreditMemoList: ({ data, fields: { tableId } }) =>
    data.memos.filter((memo) => same(memo.tableId, tableId)),
  saveCreditMemo({ data, user, fields: { tableId, memo = '' } }) {
    const meeting = byId(data.heldMeetings, tableId)
    if (!meeting) return refuse('会议不存在')
    // New memos go to the front, so getCreditMemoList returns the latest first. The id is one
    // above the highest in use, and tableId is taken from the meeting found, not from the text of
    // the request.
    data.memos.unshift({
      id: Math.max(...data.memos.map(({ id }) => id)) + 1,
      tableId: meeting.id,
      memo,
      createDate: now(),
      createBy: { userName: user.userName },
    })
    return done
  },
}
