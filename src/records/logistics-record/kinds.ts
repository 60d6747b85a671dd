import type { Page } from '@/host/pages'
import { fire } from '@/host/windows'
import type { FileOwner } from '@/api/file'
import { getLogisticsDailyTrackPage } from '@/api/logistics-daily-track'
import { getLogisticsInterviewParentPage, type LogisticsInterview } from '@/api/logistics-interview'
import { getLogisticsInventoryPage } from '@/api/logistics-inventory'
import { getLogisticsInvestPage } from '@/api/logistics-invest'
import { getInvestReportPage } from '@/api/logistics-invest-report'
import type { LogisticsPageQuery } from '@/api/logistics-record'
import { app } from '@/common/app'
import { BusiTypeEnum } from '@/common/global-enumerate'
import type { Privilege } from '@/common/privileges'
import type { Id, PagedAnswer } from '@/common/types'
import {
  creditInvestigateCreate,
  investigateReportCreateFirst,
  logisticsDailyTrackCreate,
  logisticsInterviewCreate,
  logisticsInventoryCreate,
} from '@/module/logistics-investigate/logistics-investigate-create/pages'
import {
  creditInvestigateDetails,
  investigateReportDetails,
  logisticsDailyTrackDetails,
  logisticsInterviewDetails,
  logisticsInventoryDetails,
  warehouseInfoCollectDetails,
} from '@/module/logistics-investigate/logistics-investigate-details/pages'
import { ownIn } from '@/ui/record-form/own-records'

/** A kind of record about companies that store or transport goods. */
export interface LogisticsKind {
  name: string
  /** Index of its tab in the list of investigations. */
  index: number
  details: Page<{ investId: Id }>
  /** Page for new records, and the privilege to create them. */
  form?: Page
  mayCreate?: Privilege
  /** Type under which the server stores its files. */
  busiType?: string
  /** Reloads the open page of a record. */
  refresh?(): void
  /** Returns the ids of the user's own records about a customer that are drafts, in review or sent back. */
  findOwn?(customerId: Id): Promise<Id[]>
}

const ownIds = <Row extends { id: Id; createBy?: { id?: Id } }>(
  find: (query: LogisticsPageQuery) => Promise<PagedAnswer<Row>>,
  idOf?: (row: Row) => Id,
  creator = 'createName',
) => ownIn(find, () => ({ statusList: '0,1,4', [creator]: app.getUser().crmUserName }), idOf)

/** Visits are identified by the id of their detail, not by their own. */
export const interviewId = ({ proLogisticsInterviewDetail }: LogisticsInterview) =>
  proLogisticsInterviewDetail.id

export const logisticsKinds = {
  invest: {
    name: '资信调查表',
    index: 0,
    details: creditInvestigateDetails,
    form: creditInvestigateCreate,
    mayCreate: 'create-invest',
    busiType: BusiTypeEnum.PRO_LOGISTICS_INVEST,
    refresh: () => fire(creditInvestigateDetails, 'creditInvestigateDetailsRefresh'),
    findOwn: ownIds(getLogisticsInvestPage),
  },
  report: {
    name: '考察报告',
    index: 1,
    details: investigateReportDetails,
    form: investigateReportCreateFirst,
    mayCreate: 'create-investigate-report',
    busiType: BusiTypeEnum.PRO_LOGISTICS_INVEST_REPORT,
    refresh: () => fire(investigateReportDetails, 'investigateReportDetailsRefresh'),
    findOwn: ownIds(getInvestReportPage),
  },
  inventory: {
    name: '盘点报告',
    index: 2,
    details: logisticsInventoryDetails,
    form: logisticsInventoryCreate,
    mayCreate: 'create-inventory',
    busiType: BusiTypeEnum.PRO_LOGISTICS_INVENTORY,
    refresh: () => fire(logisticsInventoryDetails, 'inventoryDetailsRefresh'),
    findOwn: ownIds(getLogisticsInventoryPage),
  },
  warehouse: {
    name: '仓库信息收集表',
    index: 3,
    details: warehouseInfoCollectDetails,
    busiType: BusiTypeEnum.PRO_LOGISTICS_WAREHOUSE,
    refresh: () => fire(warehouseInfoCollectDetails, 'warehouseDetailsRefresh'),
  },
  interview: {
    name: '物流走访',
    index: 4,
    details: logisticsInterviewDetails,
    form: logisticsInterviewCreate,
    mayCreate: 'create-logistics-interview',
    busiType: BusiTypeEnum.PRO_LOGISTICS_INTERVIEW_DETAIL,
    refresh: () => fire(logisticsInterviewDetails, 'logisticsInterviewRefresh'),
    findOwn: ownIds(getLogisticsInterviewParentPage, interviewId, 'createByName'),
  },
  track: {
    name: '日常跟踪',
    index: 5,
    details: logisticsDailyTrackDetails,
    form: logisticsDailyTrackCreate,
    mayCreate: 'create-logistics-daily_track',
    busiType: 'pro_logistics_daily_track',
    refresh: () => fire(logisticsDailyTrackDetails, 'trackDetailsRefresh'),
    findOwn: ownIds(getLogisticsDailyTrackPage),
  },
  /** The photos of an inventory check. */
  images: { name: '盘点图片', index: 6, details: logisticsInventoryDetails },
} satisfies Record<string, LogisticsKind>

/**
 * Returns the ids under which the server stores the files of a record: "12#1" for record 12 and group 1, its photos and
 * documents. A new record has no files yet, so its id is "".
 */
export const filesOf = ({ busiType = '' }: LogisticsKind, id: Id = '', group = 1): FileOwner => ({
  busiType,
  busiId: id === '' ? '' : `${id}#${group}`,
})
