import { http, withTokenAndTime } from '@/common/http'
import type { Code, Id } from '@/common/types'
import { ofCustomer, pageAt, reviewAt, stamped, type LogisticsRecord, type Told } from './logistics-record'

/** Collects what there is to know of a warehouse. */
export interface WarehouseInfoForm
  extends
    LogisticsRecord,
    Told<
      | 'siteOwnership'
      | 'previousHandlingCapacity'
      | 'monitoringDevice'
      | 'fitStoreVariety'
      | 'address'
      | 'mainCooperationCompany'
      | 'mainProduceCompany'
      | 'takeGoodsPlace'
      | 'softwareDeveloperCompany'
      | 'warehouseReportWay'
      | 'softwareLimit'
      | 'hasLongQuery'
      | 'hasSoftwarePort'
      | 'outdoorArea'
      | 'indoorArea'
      | 'outdoorCraneTonnage'
      | 'indoorCraneTonnage'
      | 'outdoorCraneNum'
      | 'indoorCraneNum'
      | 'wharfName'
      | 'berthageNum'
      | 'wharfMaxTonnage'
      | 'shorelineLength'
      | 'maxDepth'
      | 'wharfCraneTonnage'
      | 'wharfCraneNum'
      | 'wharfArea'
      | 'unloadSpeed'
      | 'shortBargeDistance'
      | 'mainLane'
      | 'shipAgencyCompany'
      | 'railwayStation'
      | 'dedicatedLineName'
      | 'railwayCraneTonnage'
      | 'railwayCraneNum'
      | 'unloadNum'
      | 'allCharge'
      | 'carShipJoin'
      | 'warehouseInCharge'
      | 'warehouseOutCharge'
      | 'hoistingCharge'
      | 'transferCharge'
      | 'retallyCharge'
      | 'freeDay'
      | 'warehouseCharge'
      | 'highTCharge'
      | 'deliverWorkTime'
      | 'overtimeCharge'
      | 'billWorkTime'
      | 'processRemarks'
      | 'remarks'
    > {
  warehouseCode?: string
  warehouse?: { id?: Id; warehouseName?: string; system?: string; bigArea?: string; provinceName?: string }
  /** 1 in review, 3 passed, 4 sent back. */
  warehouseStatus?: Code
  warehouseStatusDesc?: string
  /** Who reviews it. */
  companyLeader?: Id
  /** Codes of the dictionary, a list or joined by ",". */
  processType?: Code | Code[]
  contactList?: Told<'contactName' | 'mobilePhone' | 'phone' | 'fax' | 'remarks'>[]
}

export const getLogisticsWarehousePage = pageAt<WarehouseInfoForm>('warehouse/getLogisticsWarehousePage')
export const findWarehouseForms = ofCustomer<WarehouseInfoForm>('warehouse')

export const getWarehouseInfoForm = (id: Id) =>
  http.get<WarehouseInfoForm | null>('api/crm/logistics/warehouse/getDetail', { id }, stamped)

/** What is known of a warehouse, whichever form has collected it. */
export const getWarehouseInfo = (id: Id) =>
  http.get<WarehouseInfoForm | null>('api/crm/sys/warehouse/getDetail', { id }, withTokenAndTime)

export const warehouseReview = reviewAt('warehouse/warehouse')
