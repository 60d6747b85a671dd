import { app } from '@/common/app'
import { http, listOf, RequestFailure, withSuccess, type Fields } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { AttachFile } from './file'
import type { ApprovalLogEntry, UserEntry } from './user'

type Amount = number | string

/** A credit application that a meeting decides about. */
export interface MeetingCreditItem {
  /** 0 customer's credit, 1 logistics credit, 3 supply-chain credit. */
  creditVariety?: Code
  creditId: Id
  creditCode?: string
  customerId?: Id
  customerName?: string
  /** The customers of a customer's credit. */
  creditList?: { customerId?: Id; customerName?: string }[]
  hasGuarantee?: Code
  quotaType?: string
  /** Total without the quota of the cloud warehouse. For a customer's credit in ten thousand yuan. */
  creditNum?: Amount
  cloudWarehouseLimit?: Amount
  temporaryMoney?: Amount
  temporaryWeight?: Amount
  expiryDate?: string
  depName?: string
  /** For finance credits: the amount, the company that signs for the group, and the customers. */
  jrsxApproveMoney?: Amount
  businessup?: string
  jrsxApproveCstmrTotal?: number
  jrsxCustomerList?: {
    cstmrId?: Id
    customerName?: string
    /** 1 if the customer was admitted. */
    admit?: Code
    creditCount?: number
    grade?: string
    approvedMoney?: Amount
  }[]
}

/** An online risk-control meeting about one or more credit applications. */
export interface RiskMeeting {
  id: Id
  meetingCode?: string
  title?: string
  /** 1 or 2. */
  level?: Code
  meetingDate?: string
  /** Number of the current step, see `statusText` in `records/meeting`. */
  node?: Code
  /** 0 not started, 1 running, 2 paused, 3 ended. */
  status?: Code
  /** Subject of the meeting, as a text. */
  content?: string
  /** Id of the user who convenes a meeting of level 1. */
  managerId?: Id
  /** 通过, 否决, 终止 or 一票否决. Missing until the meeting has ended. */
  result?: string
  /** Duration, as a text. */
  expend?: string
  /** -1 customers, 0 customers and logistics, 1 logistics, 2 finance credits, 3 supply chain. */
  creditType?: Code
  creditInfo?: MeetingCreditItem[]
  userName?: string
  depName?: string
  /** Ids of the users who still have to vote, joined by ",". */
  currentNodeNotVoteIds?: string
  appTradeGroupNames?: string
  appOfficeManagerNames?: string
  appExpertGroupNames?: string
  appSeniorGroupNames?: string
  appRiskCtrlLeaderNames?: string
  appTopManagerNames?: string
  /** Names of participants who can't vote. */
  appParticipantsNames?: string
  summary?: string
  attachCreditFilesList?: AttachFile[]
  approvalList?: { creditCode?: string; logList?: ApprovalLogEntry[] }[]
}

/** A file for the participants. */
export interface MeetingFile {
  fileId: Id
  fileName?: string
  fileExt?: string
  busiType: string
  browseTimes?: number
}

/** A message, a vote or an operation in a meeting. */
export interface MeetingRecord {
  id: Id
  /** 1 a vote (a report if `result` is missing), 2 a chat message, 3 a notice, 4 an operation, 5 a reminder. */
  type: Code
  /** For operations: 1 resumed, 2 paused, 3 participants changed, 4 files added, 5 and 6 ended, 7 vetoed. */
  status?: Code
  result?: string
  content?: string
  /** HTML from the server. */
  decorateContent?: string
  /** Keys of its photos, as JSON text. */
  picJson?: string
  participantId?: Id
  participantName?: string
  participantPhone?: string
  createDate?: string
  node?: Code
  focusId?: Id
}

/** A message from this phone to the meeting. */
export type SentRecord = Pick<MeetingRecord, 'type' | 'status' | 'result' | 'focusId' | 'picJson'> & {
  content: string
}

/** A web-socket message from the server. Fields that are missing or 0 haven't changed. */
export interface MeetingFrame {
  recordList: MeetingRecord[]
  /** Code of the operations that the user may do now. */
  opType?: Code
  node?: Code
  status?: Code
  /** True if the user may write the summary. */
  maintainable?: boolean
}

const post = <Answer>(operation: string, fields: Fields = {}) =>
  http.post<Answer>(`api/crm/creditRisk/${operation}`, fields, { stamp: true })

export const findMeetingInfo = (id: Id) => post<RiskMeeting | null>('findMeetingInfo', { id })
export const findMeetingFile = (id: Id) => listOf<MeetingFile>(post('findMeetingFile', { id }))

/** Users who still have to vote. */
export const findToVoteUserList = (id: Id) =>
  listOf<{ id?: Id; userName?: string; mobile?: string }>(post('findToVoteUserList', { id }))

/** Participants whom the user can address. */
export const findParticipantNames4Mb = (id: Id) =>
  listOf<{ userId: Id; userName?: string }>(post('findParticipantNames4Mb', { id }))

/** Convenes a meeting with a text about it (`node` 10), or rejects it with a reason (20). */
export const auditMeeting = (
  { id, status, level }: RiskMeeting,
  decision: { node: 10; content: string } | { node: 20; reject: string },
) => post<OperationResult>('auditMeeting', { id, status, level, ...decision })

/** Address of the meeting's web socket. It contains the session token: never log it. */
export function meetingAddress(id: Id): string {
  const query = new URLSearchParams({ id: String(app.getUser().crmUserId), token: app.getToken() })
  return `${app.ws_url}meetingOnline/${id}?${query}`
}

/* Photos */

/** Address of the photo storage. The server also returns the keys of the storage: don't pass them on. */
export async function getPhotoAddress(): Promise<string> {
  const { bos_cdn = '' } = (await post<{ bos_cdn?: string } | null>('getConfiguration')) ?? {}
  return bos_cdn
}

/** Uploads a photo under a key. The server's answer may be no JSON: any answer without an error counts as success. */
export async function uploadBOS(key: string, photo: File): Promise<void> {
  const form = new FormData()
  form.append('upload', photo)
  const path = `api/crm/creditRisk/uploadBOS?filekey=${encodeURIComponent(key)}`
  await http.upload(path, form).catch((error) => {
    if (!(error instanceof RequestFailure && error.kind === 'parsererror')) throw error
  })
}

/* Participants */

/** Groups that the user may change now. The server sends the candidates of these groups only. */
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

/** For each group: ids of its members, joined by ",". */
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

/** Creates the PDF of a summary. */
export const createSummaryDocument = (meetingId: Id, summary: MeetingSummary) =>
  withSuccess(
    http.post<{ fileId?: Id } & Partial<OperationResult>>(
      'api/crm/credit/riskSummaryPdf/createAndUpload',
      { meetingId, ...summary },
      { stamp: true, needs: 'meetingId' },
    ),
  )

export const saveRiskCtrlEditSummarys = (id: Id, summary: MeetingSummary) =>
  post<OperationResult>('saveRiskCtrlEditSummarys', { id, ...summary })
