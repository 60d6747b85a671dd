import { app } from '@/common/app'
import { http, listOf, RequestFailure, unlessRefused, type Fields } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { AttachFile } from './file'
import type { ApprovalLogEntry, UserEntry } from './user'

type Amount = number | string

/** An application that a meeting decides about. */
export interface MeetingCreditItem {
  /** 0 of a customer, 1 of logistics, 3 of a supply chain. */
  creditVariety?: Code
  creditId: Id
  creditCode?: string
  customerId?: Id
  customerName?: string
  /** The customers, where it is one of customers. */
  creditList?: { customerId?: Id; customerName?: string }[]
  hasGuarantee?: Code
  quotaType?: string
  /** The whole amount without that of the cloud warehouse; of customers in ten thousand yuan. */
  creditNum?: Amount
  cloudWarehouseLimit?: Amount
  temporaryMoney?: Amount
  temporaryWeight?: Amount
  expiryDate?: string
  depName?: string
  /** From banks for goods in supervised warehouses: the amount, who signs for the group, and the customers. */
  jrsxApproveMoney?: Amount
  businessup?: string
  jrsxApproveCstmrTotal?: number
  jrsxCustomerList?: {
    cstmrId?: Id
    customerName?: string
    /** 1: admitted. */
    admit?: Code
    creditCount?: number
    grade?: string
    approvedMoney?: Amount
  }[]
}

/** An online meeting of risk control about one or more credit applications. */
export interface RiskMeeting {
  id: Id
  meetingCode?: string
  title?: string
  /** 1 or 2. */
  level?: Code
  meetingDate?: string
  /** The step that it has reached, see `statusText` of `records/meeting`. */
  node?: Code
  /** 0 not begun, 1 running, 2 paused, 3 ended. */
  status?: Code
  /** What it is about, in words. */
  content?: string
  /** Who convenes it, where its level is 1. */
  managerId?: Id
  /** 通过, 否决, 终止 or 一票否决, once it is over. */
  result?: string
  /** How long it took. */
  expend?: string
  /** -1 customers, 0 customers and logistics, 1 logistics, 2 banks, 3 supply chain. */
  creditType?: Code
  creditInfo?: MeetingCreditItem[]
  userName?: string
  depName?: string
  /** Whose vote is missing, joined by ",". */
  currentNodeNotVoteIds?: string
  appTradeGroupNames?: string
  appOfficeManagerNames?: string
  appExpertGroupNames?: string
  appSeniorGroupNames?: string
  appRiskCtrlLeaderNames?: string
  appTopManagerNames?: string
  /** Who only listens. */
  appParticipantsNames?: string
  summary?: string
  attachCreditFilesList?: AttachFile[]
  approvalList?: { creditCode?: string; logList?: ApprovalLogEntry[] }[]
}

/** A file that the meeting is to read. */
export interface MeetingFile {
  fileId: Id
  fileName?: string
  fileExt?: string
  busiType: string
  browseTimes?: number
}

/** What was said, voted or done in a meeting. */
export interface MeetingRecord {
  id: Id
  /** 1 a vote, or without `result` a report; 2 talk, 3 a notice, 4 an operation, 5 a reminder. */
  type: Code
  /** Of an operation: 1 on, 2 paused, 3 other members, 4 new files, 5 and 6 ended, 7 vetoed. */
  status?: Code
  result?: string
  content?: string
  /** Formatted by the server. */
  decorateContent?: string
  /** The keys of its photos, as a JSON text. */
  picJson?: string
  participantId?: Id
  participantName?: string
  participantPhone?: string
  createDate?: string
  node?: Code
  focusId?: Id
}

/** What a phone says in a meeting. */
export type SentRecord = Pick<MeetingRecord, 'type' | 'status' | 'result' | 'focusId' | 'picJson'> & {
  content: string
}

/** What the server tells a phone in the room; what is absent or 0 stays as it was. */
export interface MeetingFrame {
  recordList: MeetingRecord[]
  /** What this user may do now. */
  opType?: Code
  node?: Code
  status?: Code
  /** This user may write the summary. */
  maintainable?: boolean
}

const post = <Answer>(operation: string, fields: Fields = {}) =>
  http.post<Answer>(`api/crm/creditRisk/${operation}`, fields, { stamp: true })

export const findMeetingInfo = (id: Id) => post<RiskMeeting | null>('findMeetingInfo', { id })
export const findMeetingFile = (id: Id) => listOf<MeetingFile>(post('findMeetingFile', { id }))

/** Whose vote is missing. */
export const findToVoteUserList = (id: Id) =>
  listOf<{ id?: Id; userName?: string; mobile?: string }>(post('findToVoteUserList', { id }))

/** Whom one may speak to. */
export const findParticipantNames4Mb = (id: Id) =>
  listOf<{ userId: Id; userName?: string }>(post('findParticipantNames4Mb', { id }))

/** Convenes a meeting with a text about it, or rejects it with the reason. */
export const auditMeeting = (
  { id, status, level }: RiskMeeting,
  decision: { node: 10; content: string } | { node: 20; reject: string },
) => post<OperationResult>('auditMeeting', { id, status, level, ...decision })

/** Where a phone enters the room. The address carries the session, so it never goes to a log. */
export function meetingAddress(id: Id): string {
  const query = new URLSearchParams({ id: String(app.getUser().crmUserId), token: app.getToken() })
  return `${app.ws_url}meetingOnline/${id}?${query}`
}

/* Photos */

/** Where photos are read. The keys to the storage, which come along, go no further than this. */
export async function getPhotoAddress(): Promise<string> {
  const { bos_cdn = '' } = (await post<{ bos_cdn?: string } | null>('getConfiguration')) ?? {}
  return bos_cdn
}

/** Stores a photo under a key. Any body of a good answer will do, also one that is no JSON. */
export async function uploadBOS(key: string, photo: File): Promise<void> {
  const form = new FormData()
  form.append('upload', photo)
  const path = `api/crm/creditRisk/uploadBOS?filekey=${encodeURIComponent(key)}`
  await http.upload(path, form).catch((error) => {
    if (!(error instanceof RequestFailure && error.kind === 'parsererror')) throw error
  })
}

/* Members */

/** The groups that may be changed now: those whose candidates come. */
export interface ModifiableMeeting {
  businesslist?: UserEntry[]
  officelist?: UserEntry[]
  expertslist?: UserEntry[]
  leaderlist?: UserEntry[]
  otherslist?: UserEntry[]
  tradeGroup?: Id[]
  officeManager?: Id[]
  expertGroupArray?: Id[]
  seniorGroupArray?: Id[]
  participantsArray?: Id[]
}

type Step = Pick<RiskMeeting, 'id' | 'node'>

export const getModifiableMeeting = ({ id, node }: Step) =>
  post<ModifiableMeeting | null>('getModifiableMeeting', { id, node })

/** Each group as the ids of its members, joined by ",". */
export type MeetingMembers = Record<
  'tradeGroup' | 'officeManager' | 'expertGroupArray' | 'seniorGroupArray' | 'participantsArray',
  string
>

export const saveModifyPeople = ({ id, node }: Step, members: MeetingMembers) =>
  post<OperationResult>('saveModifyPeople', { id, node, ...members })

/* Summary */

export interface MeetingSummary {
  summary: string
  result: string
  basicInfo: string
  businessModel: string
}

/** Makes the document of a summary. */
export const createSummaryDocument = (meetingId: Id, summary: MeetingSummary) =>
  unlessRefused(
    http.post<{ fileId?: Id } & Partial<OperationResult>>(
      'api/crm/credit/riskSummaryPdf/createAndUpload',
      { meetingId, ...summary },
      { stamp: true, needs: 'meetingId' },
    ),
  )

export const saveRiskCtrlEditSummarys = (id: Id, summary: MeetingSummary) =>
  post<OperationResult>('saveRiskCtrlEditSummarys', { id, ...summary })
