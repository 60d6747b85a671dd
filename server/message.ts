import type { HomeCounts } from '@/api/message'
import { timeText, type Data, type Person } from './data'
import type { MessageRow } from './data/messages'
import { byId, done, holds, matches, paged, refuse, type Ask, type Operations } from './operation'

const own = ({ data, user }: Ask) => data.messages.filter(({ userId }) => userId === user.id)
const open = (ask: Ask, kind: string) => own(ask).filter((row) => row.kind === kind && !row.done)
const find = (ask: Ask) => byId(own(ask), ask.fields.id ?? ask.fields.msgId ?? ask.fields.msg)

/** Settles a message; an empty answer when it is gone. */
function settle(ask: Ask) {
  const message = find(ask)
  if (message) message.done = true
  return message && true
}

/** A record has moved on: what there was to do about it is done, and those whose turn it is now get a message. */
export function passOn(
  data: Data,
  item: Pick<MessageRow, 'busiType' | 'busiName' | 'bussId' | 'operateName' | 'content' | 'createBy'>,
  isNext: (person: Person) => boolean,
): void {
  for (const message of data.messages)
    if (message.busiType === item.busiType && message.bussId === item.bussId) message.done = true
  for (const { id: userId } of data.people.filter(isNext)) {
    const id = 7001 + data.messages.length
    const createDate = timeText(new Date())
    data.messages.unshift({ id, userId, kind: 'toDo', createDate, done: false, ...item })
  }
}

const customerOf = (ask: Ask) =>
  byId(ask.data.customers, String(find(ask)?.customerId)) ?? ask.data.customers[0]

export const message: Operations = {
  getMessageCount: (ask) => open(ask, 'toDo').length,

  getRemindAndReadMsgCount(ask): HomeCounts {
    const unread = ask.data.announcements.filter(({ readers }) => !readers.has(ask.user.id))
    const reports = unread.filter(({ announceType }) => announceType === 7).length
    return {
      remindCount: open(ask, 'toDo').length,
      alertCount: open(ask, 'alert').length,
      ancmtCount: unread.length - reports,
      reportAncmtCount: reports,
      // Leaders have meetings and supervisions, everybody has dates.
      ...(ask.user.role === 'boss' || ask.user.role === 'leader'
        ? { meetingCount: 2, meetingCCount: 8, itviewSuperviseCount: 5, superviseCountFinished: 3 }
        : { meetingCount: 0, meetingCCount: 0, itviewSuperviseCount: 0, superviseCountFinished: 0 }),
      scheduleToDosCount: 3,
    }
  },

  getRemindMessageList(ask) {
    const { busiName, content } = ask.fields
    const all = open(ask, 'toDo')
    const found = all.filter(
      (row) => matches(row.busiName, busiName) && holds(`${row.operateName}${row.content}`, content),
    )
    return { ...paged(found, ask.fields), message: `[${[...new Set(all.map((row) => row.busiName))]}]` }
  },

  getRiskPage: (ask) => paged(open(ask, 'alert'), ask.fields),

  getAlreadyMessageList(ask) {
    if (ask.fields.isIndex)
      return paged(
        own(ask).filter(({ done, id }) => done && id % 2),
        ask.fields,
      )
    const [year, month = ''] = (ask.fields.opDate ?? '').split('-')
    const since = `${year}-${month.padStart(2, '0')}`
    // Every other item still waits for somebody else.
    const rows = own(ask).filter(
      (row) => row.done && row.kind === 'toDo' && row.createDate!.startsWith(since),
    )
    const flag = Number(ask.fields.flag)
    return paged(
      rows.filter((row) => !flag || row.id % 2 === flag % 2),
      ask.fields,
    )
  },

  urgeDeal: (ask) => !!find(ask),
  urgeRemind: () => true,
  updateReadMessageStatus: settle,
  readRiskMsg: settle,
  readRiskMsgs(ask) {
    for (const row of open(ask, 'alert')) row.done = true
    return true
  },

  oneClickRead(ask) {
    for (const row of open(ask, 'alert')) row.done = true
    for (const { readers } of ask.data.announcements) readers.set(ask.user.id, timeText(new Date()))
    return true
  },

  getRemindMessage: find,
  processReadMessageForNotify: find,
  geTmonMonitorReportHistory: find,
  geTMonitorInfo: (ask) => own(ask).find(({ bussId }) => matches(bussId, ask.fields.bussId)),

  getCreditDetailsForMessage: (ask) => ({ id: find(ask)?.bussId }),
  getCreditDetailsForNotifyMessage: ({ fields }) => ({ id: fields.creditId }),
  getCustomerDetailsForMessage: customerOf,
  getCustomerDetailsForNotifyMessage: customerOf,
  getOverdueDetailsForMessage: ({ data }) => ({
    overdueReportName: '逾期月报',
    depId: data.departments[0]!.id,
    depName: data.departments[0]!.depName,
  }),
}

export const pendingMessage: Operations = {
  editPendingStatus: (ask) => (settle(ask) ? done : refuse('该待办已处理')),
}
