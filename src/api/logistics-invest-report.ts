import { http, listOf } from '@/common/http'
import type { Code, Id } from '@/common/types'
import {
  ofCustomer,
  pageAt,
  reviewAt,
  save,
  stamped,
  storedBy,
  type Contact,
  type CustomerClass,
  type LogisticsRecord,
  type Required,
  type Told,
} from './logistics-record'

/** Tells of an inspection, of a company or of a project with it. */
export interface InvestigationReport extends LogisticsRecord, Required, CustomerClass {
  reportCode?: string
  /** 0 a project, 1 a supplier. */
  investType?: Code
  investDate?: string
  warehouse?: { id: Id; warehouseName?: string }
  involvedDepName?: string
  /** 0 draft, 1 in review, 3 to be approved, 4 sent back, 5 passed, 6 cancelled. */
  reportStatus?: Code
  reportStatusDesc?: string
  investUserName?: string
  contactName?: string
  address?: string
  investInfo?: string
  cooperationDescription?: string
  otherInfo?: string
  proContacts?: Contact[]
  proLogisticsInvestReportManage?: Told<
    | 'manageType'
    | 'developHistory'
    | 'staffNumber'
    | 'staffInfo'
    | 'workStartTime'
    | 'workEndTime'
    | 'isSupportOverwork'
    | 'isSupportLadingbill'
    | 'isHasSysteminfo'
    | 'currentStorage'
    | 'mainFactory'
    | 'monthThroughput'
    | 'priceInfo'
    | 'freeDays'
    | 'manageStandard'
    | 'manageInfo'
    | 'otherService'
    | 'otherServiceRemarks'
  >
  proLogisticsInvestReportSysteminfo?: Told<
    | 'systemName'
    | 'systemDeveloper'
    | 'isSupportRemote'
    | 'isExternalInterface'
    | 'isMonitorSystem'
    | 'isExternalConnect'
  >
  proLogisticsInvestReportProperty?: Told<
    'propertyName' | 'propertyAmount' | 'propertyValue' | 'isPropertyPledge' | 'propertyRemarks'
  >[]
  proLogisticsInvestReportRisk?: Told<'isRelateTrade' | 'isAreaUnique' | 'otherInfo'>
  proLogisticsInvestReportLocation?: Told<'instockWay' | 'outstockWay' | 'weighingWay' | 'stationInfo'>
  proLogisticsInvestReportWarehouse?: Told<
    | 'warehouseName'
    | 'locationType'
    | 'locationSize'
    | 'goodsKind'
    | 'maxCapacity'
    | 'loadEquipment'
    | 'equipmentAmount'
    | 'maxTon'
  >[]
  proLogisticsInvestReportEquipment?: Told<
    'processType' | 'processKind' | 'processLineAmount' | 'processAbility' | 'processTimes' | 'otherInfo'
  >[]
  proLogisticsInvestReportWharf?: Told<
    | 'wharfName'
    | 'wharfLength'
    | 'wharfParkAmount'
    | 'wharfSize'
    | 'wharfMaxCapacity'
    | 'wharfMaxDepth'
    | 'loadEquipment'
    | 'equipmentAmount'
    | 'maxTon'
    | 'loadRate'
    | 'shortDistance'
    | 'cooperatation'
  >[]
  proLogisticsInvestReportRailwayLine?: Told<
    'railwayStation' | 'railwaySpecialLine' | 'railwayLength' | 'loadEquipment' | 'equipmentAmount' | 'maxTon'
  >[]
}

export const getInvestReportPage = pageAt<InvestigationReport>('investReport/getInvestReportPage')
export const findInvestReports = ofCustomer<InvestigationReport>('investReport')

/** Where a warehouse was inspected. */
export interface PlacedReport {
  longitude: Code
  latitude: Code
  warehouse: { warehouseName?: string }
  address?: string
  /** The part of the country, as in "华东". */
  region?: string
}

/** The reports that have their place on a map. */
export const getInvestReportList = async (): Promise<PlacedReport[]> => {
  const reports = await listOf<Partial<PlacedReport>>(
    http.post(
      'api/crm/logistics/investReport/getInvestReportList',
      { region: '' },
      { stamp: true, token: true, timeout: 50_000 },
    ),
  )
  return reports.filter(
    (report): report is PlacedReport =>
      !!Number(report.longitude) && !!Number(report.latitude) && !!report.warehouse,
  )
}

export const getLogisticsInvestReportDetials = (id: Id) =>
  http.post<InvestigationReport | null>(
    'api/crm/logisticsInvestigateDetails/getLogisticsInvestReportDetials',
    { id },
    stamped,
  )

const saveReportHead = save(
  'logisticsInvestigateDetails/addLogisticsInvestReportForWarehouse',
  'id',
  'requireCompanyId',
  'requireDepId',
  'customerId',
  'classifySecond',
  'investDate',
  'reportStatus',
  'warehouseId',
)
export const addLogisticsInvestReportForWarehouse = (entry: Parameters<typeof saveReportHead>[0]) =>
  storedBy<InvestigationReport>(saveReportHead(entry))

export const saveLogisticsInvestReport = save(
  'logisticsInvestigateDetails/saveLogisticsInvestReport',
  'id',
  'investUserName',
  'contactName',
  'address',
  'reportStatus',
  'investInfo',
  'attacheFileIds_1',
)

export const reportReview = reviewAt('investReport/investReport')
