import {
  http,
  listOf,
  withErrorNumber,
  pageOf,
  recordOf,
  unlessRefused,
  type Fields,
  type RequestOptions,
} from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

/* Matters that are handed to people and followed until they are finished: those of leaders, and those of logistics staff. */

/** What somebody has reported on a matter. */
export interface SupervisionTrack {
  createBy?: { userName?: string }
  createDate?: string
  /** From where it was written. */
  dataSource?: string
  /** Its lines are parted by "<br/>". */
  situation?: string
  attachFileList?: AttachFile[]
}

/** What both kinds have in common. */
export interface Supervision {
  id: Id
  theme?: string
  /** 10 open, 20 finished. */
  superviseStatus?: Code
  /** Above 0 for those in charge. */
  isCharger?: number
  createBy?: { id?: Id; userName?: string }
  createDate?: string
}

/** A matter that leaders have handed to people. */
export interface SupervisionRecord extends Supervision {
  superviseCode?: string
  /** 1 raised by a special visit, 2 by itself. */
  superviseType?: Code
  superviseTypeDesc?: string
  superviseStatusDesc?: string
  specificMatters?: string
  customerId?: Id
  customerName?: string
  contactLeaderNames?: string
  /** Those in charge. */
  chargePersonIds?: string
  chargePersonNames?: string
  /** Whom the customer has named for it. */
  contactorNames?: string
  updateDate?: string
  /** How often it was reported on. */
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
  /** When a person in charge has last reported. */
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

/** A matter of logistics, often raised by an inventory. */
export interface LogisticsSupervision extends Supervision {
  supplierList?: { id: Id; name?: string }[]
  superviseLevel?: string
  /** "1" raised by an inventory, "2" by itself. */
  superviseType?: Code
  /** Departments with their warehouses. */
  depWarehouserNames?: string
  relationInventoryCode?: string
  inventoryId?: Id
  followerNames?: string
  superviserNames?: string
  superviseStatusName?: string
  attachFilesList?: AttachFile[]
  themeDescprition?: string
  rectificationRequirements?: string
  /** How often a report is due. */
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
  /** Those in charge; `createDate` is the time stamp of their last report. */
  superviseList?: { id: Id; userName?: string; createDate?: number | string; mobile?: string }[]
}

/** What a new report begins with. */
interface Begun {
  trackCount?: number
  isCharger?: number
}

/**
 * What is done with a matter, the same for both kinds. `member` holds it in the answer that a report begins with; `numbers`
 * are those of the operations, see `withErrorNumber`.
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
    /** Reminds one of those in charge. */
    remind: (id: Id, chargePersonIds: Id) =>
      unlessRefused(ask<Partial<OperationResult>>('remindCharger', { id, chargePersonIds })),
    begin: async (id: Id) =>
      (await recordOf(ask<Record<string, Begun>>('initUpdateSupervise', { id })))[member],
    /** Stores a report; `isFinish` "1" ends the matter. */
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

/** The reports on a matter in an order: 1 the oldest first, 2 the latest. */
export const getSuperviseTrackList = async (id: Id, sortType: Code) => {
  const path = `${LEADERS}getSuperviseTrackList?t=${Date.now()}`
  const answer = await recordOf(http.post<{ list?: SupervisionTrack[] } | null>(path, { id, sortType }))
  return listOf(Promise.resolve(answer.list ?? null))
}

/** What lists of matters are narrowed by. All may be empty. */
export interface SupervisionFilter {
  superviseStatus?: Code
  customerName?: string
  /** The name of a leader or of a person in charge. */
  superviser?: string
  'createBy.id'?: Id
  startDate?: string
  endDate?: string
  superviseType?: Code
  /** "1" only the user's own. */
  hidePermittedData?: string
  /** The order of the user's own, see `latestFirst`. */
  orderBy?: Code
  /** 1 and 2 by creation, 3 and 4 by the last change, each the latest first and last; 5 and 6 by reports, fewest and most first. */
  sortType?: Code
  /** With a month as `superviseDate`: "1" what was raised in it, "2" what was finished. */
  timeStatisticsType?: Code
  superviseDate?: string
  superviseLeaderId?: Id
  superviseChargerId?: Id
  customerId?: Id
}

/** The orders that the server knows for the user's own matters. */
export const latestFirst = { changed: 'update_date', created: 'create_date' }

export const getSupervisionPage = (query: SupervisionFilter & PageQuery) =>
  pageOf<SupervisionRecord>(http.post(`${LEADERS}listPage`, { ...query }))

interface Count {
  itviewSuperviseNums?: number
  itviewSupervisingNums?: number
}

/** Matters by how they stand, and by those whom they concern. */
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
  /** By months, "202503". */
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
  /** Joined by ",". */
  supplierNames?: string
  superviseLevel?: string
  followerNames?: string
  superviserNames?: string
  updateDate?: string
  /** How often it was reported on. */
  tracksCount?: number
  superviseStatusName?: string
}

/** The server orders one's own in another way than all. */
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
