import { http, listOf, pageOf, type Fields } from '@/common/http'
import type { Code, Id, PageQuery } from '@/common/types'

const stamped = { stamp: true, needs: 'customerId' }

/** What staff write about companies that store and transport has this in common. */
interface LogisticsRecord {
  id: Id
  createDate?: string
  createName?: string
  createBy?: { userName?: string }
  createDepName?: string
}

interface OfWarehouse {
  warehouse?: { warehouseName?: string }
}

/** A form on the company's standing. */
export interface LogisticsInvestRow extends LogisticsRecord {
  investCode: string
  ourMeetingStaff?: string
  investStatusDesc?: string
}

/** A report on an inspection of the company or of a project with it. */
export interface InvestReportRow extends LogisticsRecord, OfWarehouse {
  reportCode: string
  /** 0 a project, 1 a supplier. */
  investType?: Code
  investUserName?: string
  investDate?: string
  requireDepName?: string
  reportStatusDesc?: string
}

/** A form on what a warehouse has. */
export interface WarehouseFormRow extends LogisticsRecord, OfWarehouse {
  warehouseCode: string
}

/** What was seen in a warehouse on a day. */
export interface DailyTrackRow extends LogisticsRecord {
  trackCode: string
  warehouseName?: string
}

/** The records of one kind about a customer. Whatever else the query holds narrows them. */
const ofCustomer =
  <Row>(kind: string) =>
  (query: { customerId: Id } & PageQuery & Fields) =>
    pageOf<Row>(http.post(`api/crm/logistics/${kind}/findByCustomerId`, query, stamped))

export const findLogisticsInvests = ofCustomer<LogisticsInvestRow>('invest')
export const findInvestReports = ofCustomer<InvestReportRow>('investReport')
export const findWarehouseForms = ofCustomer<WarehouseFormRow>('warehouse')
export const findDailyTracks = ofCustomer<DailyTrackRow>('dailyTrack')

/** A visit to a company that stores or transports. */
export interface LogisticsVisitRow {
  createDepName?: string
  warehouseName?: string
  proLogisticsInterviewDetail: {
    id: Id
    interviewCode: string
    interviewDate?: string
    /** The template: 3, 4 or 8. */
    interviewType?: Code
    interviewStatusDesc?: string
    createDate?: string
    createBy?: { userName?: string }
  }
}

export interface LogisticsVisitFilter {
  customerName?: string
  createCompanyId?: Id
  interviewType: Code
  interviewStartTime: string
  interviewEndTime: string
}

/** A visit that has lost its form has nothing to show. */
const withForm = (visits: LogisticsVisitRow[] = []) =>
  visits.filter(({ proLogisticsInterviewDetail: form }) => !!form)

export const getInterviewDetailListByCustId = (query: { customerId: Id } & LogisticsVisitFilter) =>
  listOf<LogisticsVisitRow>(
    http.get('api/crm/logistics/interview/getInterviewDetailListByCustId', { ...query }, stamped),
  ).then(withForm)

/** The visits of a collection in a year, by their templates. */
export const findCollectInterviewByCstmrId = (parentId: Id, year: string) =>
  listOf<{ interviewType: Code; proLogisticsInterviewParentList?: LogisticsVisitRow[] }>(
    http.get(
      'api/crm/logistics/interview/findCollectInterviewByCstmrId',
      { parentId, year },
      { stamp: true, needs: 'parentId' },
    ),
  ).then((groups) =>
    groups.map(({ interviewType, proLogisticsInterviewParentList }) => ({
      interviewType,
      visits: withForm(proLogisticsInterviewParentList),
    })),
  )
