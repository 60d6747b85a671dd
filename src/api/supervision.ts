import {
  http,
  listOf,
  withErrorNumber,
  pageOf,
  recordOf,
  withSuccess,
  type Fields,
  type RequestOptions,
} from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

/*
 * Supervised matters (督办): tasks with people in charge, who report on them until they are finished. Leaders have
 * theirs, logistics staff have others.
 */

/** A report on a matter. */
export interface SupervisionTrack {
  createBy?: { userName?: string }
  createDate?: string
  /** The client that it was written with, "WEB" or "APP". */
  dataSource?: string
  /** Lines are separated by "<br/>". */
  situation?: string
  attachFileList?: AttachFile[]
}

/** Common fields of leaders' and logistics matters. */
export interface Supervision {
  id: Id
  theme?: string
  /** 10 open, 20 finished. */
  superviseStatus?: Code
  /** Above 0 if the user is in charge. */
  isCharger?: number
  createBy?: { id?: Id; userName?: string }
  createDate?: string
}

/** A matter that a leader has given to people in charge. */
export interface SupervisionRecord extends Supervision {
  superviseCode?: string
  /** 1 raised by a special visit, 2 created by itself. */
  superviseType?: Code
  superviseTypeDesc?: string
  superviseStatusDesc?: string
  specificMatters?: string
  customerId?: Id
  customerName?: string
  contactLeaderNames?: string
  /** Ids and names of the people in charge. */
  chargePersonIds?: string
  chargePersonNames?: string
  /** Names of the customer's contact persons. */
  contactorNames?: string
  updateDate?: string
  /** Number of reports. */
  trackCount?: number
  /** The special visit that has raised it. */
  interviewId?: Id
  interviewCode?: string
  interviewSuperviseTracksList?: SupervisionTrack[]
}

export interface SupervisionPerson {
  user_id?: Id
  user_name?: string
  mobile?: string
  /** Date of the last report, for people in charge. */
  updateDate?: string
}

export interface SupervisionDetail {
  detail: SupervisionRecord
  userList?: {
    listContactLeader?: SupervisionPerson[]
    listChargePerson?: SupervisionPerson[]
    listContactor?: { contact_name?: string; contact_phone?: string }[]
    listCreateBy?: SupervisionPerson[]
  }
}

/** A matter of the logistics department, often raised by an inventory. */
export interface LogisticsSupervision extends Supervision {
  supplierList?: { id: Id; name?: string }[]
  superviseLevel?: string
  /** "1" raised by an inventory, "2" created by itself. */
  superviseType?: Code
  /** Names of departments and their warehouses. */
  depWarehouserNames?: string
  relationInventoryCode?: string
  inventoryId?: Id
  followerNames?: string
  superviserNames?: string
  superviseStatusName?: string
  attachFilesList?: AttachFile[]
  themeDescprition?: string
  rectificationRequirements?: string
  /** How often the people in charge have to report, as a text. */
  superviseFrequency?: string
  tracksList?: SupervisionTrack[]
}

export interface LogisticsSupervisionDetail {
  detail: LogisticsSupervision
  userList?: {
    listfollower?: SupervisionPerson[]
    listsuperviser?: SupervisionPerson[]
    listCreateBy?: SupervisionPerson[]
  }
  /** People in charge. `createDate` is the time stamp of their last report. */
  superviseList?: { id: Id; userName?: string; createDate?: number | string; mobile?: string }[]
}

/** Initial values of a new report. */
interface NewReport {
  trackCount?: number
  isCharger?: number
}

/**
 * Requests about a matter, for leaders' or logistics matters. `member` is the field of the answer that has the
 * initial values of a new report. `numbers` are error numbers by operation, see `withErrorNumber`.
 */
function operations<Detail extends { detail: Supervision }>(
  path: string,
  member: string,
  numbers: Record<string, string> = {},
) {
  const ask = <Answer>(operation: string, fields: Fields, options?: RequestOptions) =>
    withErrorNumber(numbers[operation] ?? '', http.post<Answer | null>(path + operation, fields, options))
  return {
    async find(id: Id): Promise<Detail | null> {
      const answer = await ask<Detail>('detail', { id })
      return answer?.detail ? answer : null
    },
    /** Reminds one of the people in charge. */
    remind: (id: Id, chargePersonIds: Id) =>
      withSuccess(ask<Partial<OperationResult>>('remindCharger', { id, chargePersonIds })),
    begin: async (id: Id) =>
      (await recordOf(ask<Record<string, NewReport>>('initUpdateSupervise', { id })))[member],
    /** Saves a report. `isFinish` "1" also closes the matter. */
    async report(track: { superviseId: Id; trackDate: string; situation: string; isFinish: string }) {
      const answer = await recordOf(
        ask<{ status?: boolean; msg?: string }>('saveSuperviseTrack', track, { needs: 'superviseId' }),
      )
      return { success: answer.status === true, msg: answer.msg }
    },
  }
}

const LEADERS = 'api/crm/itviewSupervise/'

export const leaderMatters = operations<SupervisionDetail>(LEADERS, 'proCstmrInterviewSupervise')
export const logisticsMatters = operations<LogisticsSupervisionDetail>(
  'api/crm/proLogisticsInterviewSupervise/',
  'proLogisticsInterviewSupervise',
  { detail: '，1', remindCharger: '，2', initUpdateSupervise: '3', saveSuperviseTrack: '4' },
)

/** Reports on a matter. `sortType`: 1 oldest first, 2 latest first. */
export const getSuperviseTrackList = async (id: Id, sortType: Code) => {
  const path = `${LEADERS}getSuperviseTrackList?t=${Date.now()}`
  const answer = await recordOf(http.post<{ list?: SupervisionTrack[] } | null>(path, { id, sortType }))
  return listOf(Promise.resolve(answer.list ?? null))
}

/** Filter of a list of matters. */
export interface SupervisionFilter {
  superviseStatus?: Code
  customerName?: string
  /** Name of a leader or of a person in charge. */
  superviser?: string
  'createBy.id'?: Id
  startDate?: string
  endDate?: string
  superviseType?: Code
  /** "1" only the user's own matters. */
  hidePermittedData?: string
  /** Order of the user's own matters, see `latestFirst`. */
  orderBy?: Code
  /**
   * Order: 1 and 2 by creation date, 3 and 4 by last change (latest first, latest last), 5 and 6 by number of reports
   * (fewest first, most first).
   */
  sortType?: Code
  /** For the month `superviseDate`: "1" matters created in it, "2" matters finished in it. */
  timeStatisticsType?: Code
  superviseDate?: string
  superviseLeaderId?: Id
  superviseChargerId?: Id
  customerId?: Id
}

/** Values of `orderBy` for the user's own matters. */
export const latestFirst = { changed: 'update_date', created: 'create_date' }

export const getSupervisionPage = (query: SupervisionFilter & PageQuery) =>
  pageOf<SupervisionRecord>(http.post(`${LEADERS}listPage`, { ...query }))

interface Count {
  itviewSuperviseNums?: number
  itviewSupervisingNums?: number
}

/** Number of matters by state, leader, person in charge, customer and month. */
export interface SupervisionStatistics {
  superviseStatisticsMap?: {
    supervingNum?: number
    supervisedNum?: number
    specialSuperviseNum?: number
    indepenSuperviseNum?: number
  }
  superviseLeadersStatistics?: (Count & { itviewLeaderId?: Id; itviewLeaderName?: string })[]
  superviseChargersStatistics?: (Count & { chargerPersonId?: Id; chargerPersonName?: string })[]
  superviseCstmrsStatistics?: (Count & { customerId?: Id; customerName?: string })[]
  /** By month, "202503". */
  superviseTimesStatistics?: {
    superviseDateStr?: string | number
    monthAddNums?: number
    monthFinishedNums?: number
  }[]
}

export const getSuperviseStatistics = () =>
  recordOf(
    http.post<SupervisionStatistics | null>(
      'api/crm/cstmrInterviewApplication/getSuperviseStatistics',
      {},
      { stamp: true },
    ),
  )

/* Lists of logistics matters */

export interface LogisticsSupervisionRow extends Supervision {
  superviseCode?: string
  /** Names joined by ",". */
  supplierNames?: string
  superviseLevel?: string
  followerNames?: string
  superviserNames?: string
  updateDate?: string
  /** Number of reports. */
  tracksCount?: number
  superviseStatusName?: string
}

/** The server needs another order for the user's own matters than for all. */
const OWN = { hidePermittedData: '1', orderType: 5 }
const ALL = { hidePermittedData: '', orderType: 6 }

export const getLogisticsSupervisions = ({ isOwn, ...page }: PageQuery & { isOwn: boolean }) =>
  pageOf<LogisticsSupervisionRow>(
    http.post(
      'api/crm/proLogisticsInterviewSupervise/listPage',
      { ...page, ...(isOwn ? OWN : ALL) },
      { stamp: true },
    ),
  )
