/*
 * Types for inspection reports, with the requests that list, read, save and review them. Most
 * calls are made once, at load, by the helpers of `logistics-record`, which get a path here and a
 * row type or field names. Saving is split over two requests that both carry `id` and
 * `reportStatus`: one for the head (customer, departments, warehouse), one for the texts.
 */
import { http, listOf } from '@/common/http'
import type { Code, Id } from '@/common/types'
import {
  ofCustomer,
  pageAt,
  reviewAt,
  save,
  stamped,
  savedRecord,
  type Contact,
  type CustomerClass,
  type LogisticsRecord,
  type InspectionRequester,
  type OptionalFields,
} from './logistics-record'

/** Report on the inspection of a company, or of a project with it. */
export interface InvestigationReport extends LogisticsRecord, InspectionRequester, CustomerClass {
  reportCode?: string
  /** 0 a project, 1 a supplier. */
  investType?: Code
  investDate?: string
  /**
   * Read as an object but saved as a plain id: `saveReportHead` names `warehouseId`, so a form
   * that edits a loaded report has to copy `warehouse.id` there.
   */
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
  /**
   * Sections typed with `[]` hold several entries, the others a single object. Any section may be
   * absent, and the names given to `save` below include none of them.
   */
  proLogisticsInvestReportManage?: OptionalFields<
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
  proLogisticsInvestReportSysteminfo?: OptionalFields<
    | 'systemName'
    | 'systemDeveloper'
    | 'isSupportRemote'
    | 'isExternalInterface'
    | 'isMonitorSystem'
    | 'isExternalConnect'
  >
  proLogisticsInvestReportProperty?: OptionalFields<
    'propertyName' | 'propertyAmount' | 'propertyValue' | 'isPropertyPledge' | 'propertyRemarks'
  >[]
  proLogisticsInvestReportRisk?: OptionalFields<'isRelateTrade' | 'isAreaUnique' | 'otherInfo'>
  proLogisticsInvestReportLocation?: OptionalFields<
    'instockWay' | 'outstockWay' | 'weighingWay' | 'stationInfo'
  >
  proLogisticsInvestReportWarehouse?: OptionalFields<
    | 'warehouseName'
    | 'locationType'
    | 'locationSize'
    | 'goodsKind'
    | 'maxCapacity'
    | 'loadEquipment'
    | 'equipmentAmount'
    | 'maxTon'
  >[]
  proLogisticsInvestReportEquipment?: OptionalFields<
    'processType' | 'processKind' | 'processLineAmount' | 'processAbility' | 'processTimes' | 'otherInfo'
  >[]
  proLogisticsInvestReportWharf?: OptionalFields<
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
  proLogisticsInvestReportRailwayLine?: OptionalFields<
    'railwayStation' | 'railwaySpecialLine' | 'railwayLength' | 'loadEquipment' | 'equipmentAmount' | 'maxTon'
  >[]
}

export const getInvestReportPage = pageAt<InvestigationReport>('investReport/getInvestReportPage')
/**
 * Gets only the folder, where `pageAt` gets the folder and the operation.
 */
export const findInvestReports = ofCustomer<InvestigationReport>('investReport')

/** Place of an inspected warehouse. */
export interface PlacedReport {
  /**
   * The filter below tests the coordinates as numbers but returns them as received: "121.5" stays
   * a string, so convert it before calculating.
   */
  longitude: Code
  latitude: Code
  warehouse: { warehouseName?: string }
  address?: string
  /** Part of the country: "华东". */
  region?: string
}

/** Reports with a place on the map. Those without coordinates are left out. */
export const getInvestReportList = async (): Promise<PlacedReport[]> => {
  const reports = await listOf<Partial<PlacedReport>>(
    http.post(
      'api/crm/logistics/investReport/getInvestReportList',
      { region: '' },
      { stamp: true, token: true, timeout: 50_000 },
    ),
  )
  // A missing or unreadable coordinate becomes NaN and an empty one 0, and both count as false:
  // "121.5" with "31.2" stays, "121.5" with "" goes. A true 0 is dropped as well. The compiler
  // takes the type predicate on trust, so a new required field of `PlacedReport` needs its own
  // test here.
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
/**
 * Hands on the promise of the request, not its answer. The entry type is taken from
 * `saveReportHead`, so the two can't drift apart.
 */
export const addLogisticsInvestReportForWarehouse = (entry: Parameters<typeof saveReportHead>[0]) =>
  savedRecord<InvestigationReport>(saveReportHead(entry))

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
