import { http, pageOf, recordOf } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'

/** A to-do item, a reminder or a notice. `busiType` and `bussId` name the business record that it is about. */
export interface MessageItem {
  id: Id
  busiType: string
  bussId: Id
  /** The step that waits for the user. In reminders about a customer: the customer's name. */
  operateName?: string
  content?: string
  createDate?: string
  createBy?: { id?: Id }
  customerId?: Id
  /** In risk-control messages: the list that the message belongs to. */
  url?: string
  /** In reminders: the type of risk. */
  type?: Code
}

export interface MessageCounts {
  /** Number of to-do items, and of unread reminders, announcements and reports. */
  remindCount: number
  alertCount: number
  ancmtCount: number
  reportAncmtCount: number
}

/** The counts of messages, and those for the tiles of the home page. */
export interface HomeCounts extends MessageCounts {
  /** Risk-control meetings, under way and finished. */
  meetingCount: number
  meetingCCount: number
  /** Supervisions that concern the user, open and finished. */
  itviewSuperviseCount: number
  superviseCountFinished: number
  scheduleToDosCount: number
}

export interface MessagePage extends PagedAnswer<MessageItem> {
  /** Business names of all to-do items, as one text: "[one,two]". */
  message?: string
}

/** Number of the user's to-do items. */
export const getMessageCount = (operateUserId: Id) =>
  http.get<number | null>('api/crm/message/getMessageCount', { operateUserId }, { token: true, stamp: true })

export const getRemindAndReadMsgCount = (operateUserId: Id) =>
  recordOf<Partial<HomeCounts>>(http.post('api/crm/message/getRemindAndReadMsgCount', { operateUserId }))

/* Lists */

export const getRemindMessageList = (
  query: { operateUserId: Id; busiName?: string; content?: string } & Partial<PageQuery>,
) =>
  pageOf<MessageItem, MessagePage>(http.post('api/crm/message/getRemindMessageList', query, { stamp: true }))

export const getRiskPage = (query: { userId?: Id; pageNo: number; pageSize: number }) =>
  pageOf<MessageItem>(http.post('api/crm/message/getRiskPage', query, { stamp: true }))

/** Items that the user has dealt with in a month, "2025-3". `flag`: 1 still under way, 2 finished. */
export const getAlreadyMessageList = (query: {
  opDate: string
  flag: number
  pageNo: number
  pageSize: number
}) => pageOf<MessageItem>(http.post('api/crm/message/getAlreadyMessageList', query, { stamp: true }))

/** Items of all months that the user has dealt with, but others haven't finished. */
export const getUnfinishedList = ({ pageNo, pageSize }: PageQuery) =>
  pageOf<MessageItem>(http.post('api/crm/message/getAlreadyMessageList', { pageNo, pageSize, isIndex: 1 }))

/* Changes */

const write = { stamp: true, timeout: 20_000 }

/** Reminds the user who has to deal with an item. Returns a true value if it worked. */
export const urgeDeal = (id: Id) => http.post<unknown>('api/crm/message/urgeDeal', { id }, write)

/**
 * Reminds the user who has to deal with a business record. The server may return any text or value; an empty one
 * means failure.
 */
export const urgeRemind = (bussId: Id, busiType: string): Promise<OperationResult> =>
  http
    .post<unknown>(
      'api/crm/message/urgeRemind',
      { bussId, busiType },
      { stamp: true, token: true, timeout: 10_000 },
    )
    .then((answer) => ({ success: !!answer, ...(answer as object) }))

export const editPendingStatus = (id: Id) =>
  http.post<OperationResult>('api/crm/ProMsgRemindApi/editPendingStatus', { id }, write)

export const updateReadMessageStatus = (id: Id) =>
  http.post<unknown>('api/crm/message/updateReadMessageStatus', { id }, { ...write, token: true })

export const readRiskMsg = (id: Id) => http.post<unknown>('api/crm/message/readRiskMsg', { id }, write)

export const readRiskMsgs = () => http.post<unknown>('api/crm/message/readRiskMsgs', { status: 1 }, write)

/** Marks all reminders, announcements and reports as read. */
export const oneClickRead = () => http.post<unknown>('api/crm/message/oneClickRead', {}, { stamp: true })

/* Message of a push notification. The phone only gets its id. */

/** `fromMenu` is 1 if a link has started the app. */
export const getRemindMessage = (id: string, fromMenu: number) =>
  http.post<MessageItem | null>(
    'api/crm/message/getRemindMessage',
    { id, fromMenu },
    { ...write, token: true },
  )

export const processReadMessageForNotify = (msg: string, userId: Id) =>
  http.post<MessageItem | null>(
    'api/crm/message/processReadMessageForNotify',
    { msg, userId },
    { ...write, token: true },
  )

export const geTmonMonitorReportHistory = (id: string, fromMenu: number) =>
  http.get<MessageItem | null>('api/crm/message/geTmonMonitorReportHistory', { id, fromMenu })

/** The record behind a risk reminder. */
export const geTMonitorInfo = (bussId: Id) =>
  http.post<MessageItem | null>('api/crm/message/geTMonitorInfo', { bussId })

/* Business record of a message. Loading it marks the message as read. */

export interface MessageKey {
  msgId: Id
  /** One of `MessageTypeEnum`. */
  msgType: string
}
export interface MessageCustomer {
  id: Id
  customerName?: string
  customerType?: Code
  classifyFirst?: string
}
export interface OverdueReport {
  overdueReportName?: string
  depId: Id
  depName?: string
}
const record = { token: true, timeout: 20_000 }

export const getCreditDetailsForMessage = (key: MessageKey) =>
  http.post<{ id: Id } | null>('api/crm/message/getCreditDetailsForMessage', { ...key }, record)

export const getCreditDetailsForNotifyMessage = (creditId: Id, key: MessageKey) =>
  http.post<{ id: Id } | null>(
    'api/crm/message/getCreditDetailsForNotifyMessage',
    { creditId, ...key },
    record,
  )

export const getCustomerDetailsForMessage = (key: MessageKey) =>
  http.post<MessageCustomer | null>('api/crm/message/getCustomerDetailsForMessage', { ...key }, record)

export const getCustomerDetailsForNotifyMessage = (customerId: Id, key: MessageKey) =>
  http.post<MessageCustomer | null>(
    'api/crm/message/getCustomerDetailsForNotifyMessage',
    { customerId, ...key },
    record,
  )

/** Send `overdueId` only for push notifications. */
export const getOverdueDetailsForMessage = (key: MessageKey, overdueId?: Id) =>
  http.post<OverdueReport | null>(
    'api/crm/message/getOverdueDetailsForMessage',
    overdueId === undefined ? { ...key } : { overdueId, ...key },
    { ...record, stamp: true },
  )
