/*
 * Serves the messages of the signed-in user and the counts on his home page. Lookups of messages
 * start from `own`, which `open` narrows to unfinished rows of one kind and `find` to a single
 * row. The `done` flag links the operations: setting it moves a to-do from the open list to the
 * finished one.
 */
import type { HomeCounts } from '@/api/message'
import { customerOf } from './customer'
import { now } from './data'
import { FINISHED } from './data/supervisions'
import { byId, done, has, is, paged, refuse, select, type Ask, type Operations } from './operation'
import { awaitedBy } from './itinerary'
import { eventFor } from './risk-event'
import { meetingsOf } from './risk-meeting'
import { supervisionsOf } from './supervision'

const own = ({ data, user }: Ask) => data.messages.filter(({ userId }) => userId === user.id)
const open = (ask: Ask, kind: string) => own(ask).filter((row) => row.kind === kind && !row.done)
/**
 * The id can arrive under three names, and the first one that is present counts. Searching only in
 * `own` keeps a user from reaching a message of somebody else by its id.
 */
const find = (ask: Ask) => byId(own(ask), ask.fields.id ?? ask.fields.msgId ?? ask.fields.msg)

/** Marks a message as done. Returns `undefined` if it doesn't exist. */
function markDone(ask: Ask) {
  const message = find(ask)
  if (message) message.done = true
  return message && true
}

/** To-dos that the user has finished. `underWay` is true while somebody else still has to act. */
const finishedToDos = (ask: Ask) =>
  own(ask)
    .filter((row) => row.done && row.kind === 'toDo')
    .map((row) => ({
      row,
      underWay: ask.data.messages.some(
        ({ done, busiType, bussId }) => !done && busiType === row.busiType && bussId === row.bussId,
      ),
    }))

function customerOfMessage(ask: Ask) {
  const message = find(ask)
  return message && customerOf(ask.data, message.customerId)
}

export const message: Operations = {
  getMessageCount: (ask) => open(ask, 'toDo').length,

  // Subtracts one part from the total, so each row counts exactly once. Of 5 unread announcements
  // with 2 of type 7, `ancmtCount` gets 3 and `reportAncmtCount` 2.
  getRemindAndReadMsgCount(ask): HomeCounts {
    const unread = ask.data.announcements.filter(({ readers }) => !readers.has(ask.user.id))
    const reports = unread.filter(({ announceType }) => announceType === 7).length
    const meetings = meetingsOf(ask)
    const finishedMeetings = meetings.filter(({ node }) => node === 100).length
    const matters = supervisionsOf(ask.data, ask.user)
    const finished = matters.filter(({ superviseStatus }) => superviseStatus === FINISHED).length
    return {
      remindCount: open(ask, 'toDo').length,
      alertCount: open(ask, 'alert').length,
      ancmtCount: unread.length - reports,
      reportAncmtCount: reports,
      meetingCount: meetings.length - finishedMeetings,
      meetingCCount: finishedMeetings,
      itviewSuperviseCount: matters.length - finished,
      superviseCountFinished: finished,
      scheduleToDosCount: awaitedBy(ask).length,
    }
  },

  getRemindMessageList(ask) {
    const all = open(ask, 'toDo')
    const found = select(all, ask.fields, {
      busiName: is(({ busiName }) => busiName),
      content: has(({ operateName, content }) => `${operateName}${content}`),
    })
    // Collects the names from `all` instead of `found`, so that the choice of names doesn't shrink
    // when the user filters the list.
    return { ...paged(found, ask.fields), message: `[${[...new Set(all.map((row) => row.busiName))]}]` }
  },

  getRiskPage: (ask) => paged(open(ask, 'alert'), ask.fields),

  // With `isIndex` the month is ignored and only matters still under way are returned. Otherwise
  // `opDate` picks the month, and padding lets 2024-5 match dates that begin with 2024-05. A
  // `flag` of 1 means under way and 2 means that nobody has to act any more; 0 or no flag gives
  // both.
  getAlreadyMessageList(ask) {
    const { isIndex, opDate = '', flag } = ask.fields
    const [year, month = ''] = opDate.split('-')
    const wanted = isIndex ? '1' : flag
    const found = finishedToDos(ask).filter(
      ({ row, underWay }) =>
        (isIndex || row.createDate.startsWith(`${year}-${month.padStart(2, '0')}`)) &&
        (!Number(wanted) || wanted === (underWay ? '1' : '2')),
    )
    return paged(
      found.map(({ row }) => row),
      ask.fields,
    )
  },

  urgeDeal: (ask) => !!find(ask),
  urgeRemind: () => true,
  updateReadMessageStatus: markDone,
  readRiskMsg: markDone,
  readRiskMsgs(ask) {
    for (const row of open(ask, 'alert')) row.done = true
    return true
  },

  // Covers alerts and announcements but leaves to-dos open, since these wait for an action and not
  // just for reading.
  oneClickRead(ask) {
    for (const row of open(ask, 'alert')) row.done = true
    for (const { readers } of ask.data.announcements) readers.set(ask.user.id, now())
    return true
  },

  getRemindMessage: find,
  processReadMessageForNotify: find,
  geTmonMonitorReportHistory: find,
  geTMonitorInfo: (ask) => eventFor(ask, byId(ask.data.riskEvents, ask.fields.bussId)),

  getCreditDetailsForMessage: (ask) => ({ id: find(ask)?.bussId }),
  getCreditDetailsForNotifyMessage: ({ fields }) => ({ id: fields.creditId }),
  getCustomerDetailsForMessage: customerOfMessage,
  getCustomerDetailsForNotifyMessage: customerOfMessage,
  getOverdueDetailsForMessage: ({ data }) => ({
    overdueReportName: '逾期月报',
    depId: data.departments[0]!.id,
    depName: data.departments[0]!.depName,
  }),
}

export const pendingMessage: Operations = {
  editPendingStatus: (ask) => (markDone(ask) ? done : refuse('该待办已处理')),
}
