/*
 * Lists and counts the risk meetings that a user may see. Everything starts from meetingsOf, which
 * applies the user's rights; the list then filters, sorts and pages, while the statistics count
 * all visible meetings and ignore the filters of the request. A meeting is over at node 100, and
 * that one test separates finished from running meetings in the list and in the counts.
 */
import type { DivisionMeetings, MeetingCounts, MonthMeetings } from '@/api/risk-meeting-lists'
import type { Meeting } from './data/meetings'
import { countBy, has, is, paged, select, since, until, type Ask, type Operations } from './operation'
import { meetingRecord, meetingsOf } from './risk-meeting'

/**
 * Node 100 is set when the summary is saved, in saveRiskCtrlEditSummarys.
 */
const isOver = ({ node }: Meeting) => node === 100
const departmentOf = ({ data }: Ask, { depName }: Meeting) =>
  data.departments.find((department) => department.depName === depName)

/** Day of a date. Requests send dates as midnight in UTC. */
const dayIn = (date?: string) => (date ? new Date(date).toISOString().slice(0, 10) : '')

/**
 * Applies the filters of the request, then keeps either finished or running meetings. Finished
 * ones appear just when node is "100"; with another node, or none, they are left out.
 */
function found(ask: Ask): Meeting[] {
  const { fields } = ask
  const unit = (meeting: Meeting) => departmentOf(ask, meeting)
  // The dates are cut to their day before since and until get them: "2026-03-04T00:00:00.000Z"
  // becomes "2026-03-04". Text that isn't a date makes toISOString throw.
  const asked = { ...fields, beginDate: dayIn(fields.beginDate), endDate: dayIn(fields.endDate) }
  return select(meetingsOf(ask), asked, {
    officeId: is((meeting) => unit(meeting)?.officeId),
    companyId: is((meeting) => unit(meeting)?.companyId),
    depId: is((meeting) => unit(meeting)?.id),
    customerName: has(({ creditInfo }) => JSON.stringify(creditInfo)),
    creditType: is(({ creditType }) => creditType),
    level: is(({ level }) => level),
    result: is(({ result }) => result),
    // This filter is reversed: it keeps meetings whose result differs from the given one,
    // including those that have no result yet.
    sign: ({ result }, sign) => result !== sign,
    beginDate: since(({ meetingDate }) => meetingDate),
    endDate: until(({ meetingDate }) => meetingDate),
    // The value 2 isn't a step: it selects paused meetings.
    node: ({ node, status }, value) => (value === '2' ? status === 2 : String(node) === value),
  }).filter((meeting) => isOver(meeting) === (fields.node === '100'))
}

export const riskMeetingLists: Operations = {
  findMeetingList(ask) {
    // Dates are compared as text, which gives the right order because they start with year, month
    // and day. The array comes from a filter, so sorting it in place doesn't reorder the stored
    // meetings.
    const latestFirst = found(ask).sort((one, other) => other.meetingDate!.localeCompare(one.meetingDate!))
    const { list, ...counts } = paged(latestFirst, ask.fields)
    return {
      ...counts,
      list: list.map((meeting) => {
        // The approval logs are left out of list rows; findMeetingInfo returns them for a single
        // meeting.
        const { approvalList: _, ...row } = meetingRecord(ask.data, meeting)
        // Only people who have to vote are named here, not those who convene, report or write the summary.
        const isVote = meeting.node >= 40 && meeting.node <= 80
        return { ...row, currentNodeNotVoteIds: isVote ? row.currentNodeNotVoteIds : '' }
      }),
    }
  },

  meetingStatistics(ask): MeetingCounts {
    const meetings = meetingsOf(ask)
    // Counts the meetings that are in the given state, over or running, and also fit the
    // condition. Agree and disagree together cover all finished meetings, as any result but 通过
    // counts as disagree.
    const count = (over: boolean, fits: (meeting: Meeting) => boolean) =>
      meetings.filter((meeting) => isOver(meeting) === over && fits(meeting)).length
    const level = (value: number) => (meeting: Meeting) => meeting.level === value
    const type = (value: number) => (meeting: Meeting) => meeting.creditType === value
    return {
      levelIng1: count(false, level(1)),
      leveled1: count(true, level(1)),
      levelIng2: count(false, level(2)),
      leveled2: count(true, level(2)),
      crediting: count(false, type(-1)),
      credited: count(true, type(-1)),
      logisticsCrediting: count(false, type(1)),
      logisticsCredited: count(true, type(1)),
      financeCrediting: count(false, type(2)),
      financeCredited: count(true, type(2)),
      supplyChainCrediting: count(false, type(3)),
      supplyChainCredited: count(true, type(3)),
      agree: count(true, ({ result }) => result === '通过'),
      disagree: count(true, ({ result }) => result !== '通过'),
    }
  },

  statisticsByofficeList: (ask): DivisionMeetings[] =>
    countBy(meetingsOf(ask), (meeting) => {
      // An office gives up to two rows, one for finished and one for running meetings, because
      // busiType is part of what countBy compares. Each meeting's department and office must exist
      // here.
      const id = departmentOf(ask, meeting)!.officeId
      const { officeName } = ask.data.offices.find((office) => office.id === id)!
      return { id, officeName, busiType: isOver(meeting) ? '已完成' : '进行中' }
    }).map(({ num, ...row }) => ({ ...row, proRiskMeetingOnlineCount: num })),

  statisticsByMonthList(ask): MonthMeetings[] {
    // Turns "2026-03-04" into "202603". A meeting without a date falls under the empty month.
    const monthOf = ({ meetingDate = '' }: Meeting) => meetingDate.slice(0, 7).replace('-', '')
    const meetings = meetingsOf(ask)
    return countBy(meetings, (meeting) => ({ month: monthOf(meeting) })).map(({ month, num }) => {
      // countBy gives all meetings of the month, so the running ones are the rest: 5 meetings with
      // 2 finished give ing 3 and ed 2.
      const ed = meetings.filter((meeting) => isOver(meeting) && monthOf(meeting) === month).length
      return { month, ing: num - ed, ed }
    })
  },
}
