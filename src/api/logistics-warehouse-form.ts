/*
 * Reads the forms that describe warehouses and sends them through review. Lists come in pages,
 * single forms by id, and both share one row type in which everything but `id` may be missing. The
 * list and review requests come from factories that put `api/crm/logistics/` before the path given
 * here, while the two detail requests spell out their whole path.
 */
import { http, withTokenAndTime } from '@/common/http'
import type { Code, Id } from '@/common/types'
import {
  ofCustomer,
  pageAt,
  reviewAt,
  stamped,
  type LogisticsRecord,
  type OptionalFields,
} from './logistics-record'

/** Form with all information about a warehouse (仓库信息收集表). */
export interface WarehouseInfoForm
  extends
    LogisticsRecord,
    OptionalFields<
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
  /**
   * Its `id` is optional too, so a form can name a warehouse without pointing to a record.
   */
  warehouse?: { id?: Id; warehouseName?: string; system?: string; bigArea?: string; provinceName?: string }
  /** 1 in review, 3 passed, 4 sent back. */
  warehouseStatus?: Code
  warehouseStatusDesc?: string
  /** Id of the user who reviews it. */
  companyLeader?: Id
  /** Codes of the dictionary: an array, or joined by ",". */
  processType?: Code | Code[]
  /**
   * Entries carry no id of their own, and numbers such as `phone` may arrive as text or as a
   * number.
   */
  contactList?: OptionalFields<'contactName' | 'mobilePhone' | 'phone' | 'fax' | 'remarks'>[]
}

export const getLogisticsWarehousePage = pageAt<WarehouseInfoForm>('warehouse/getLogisticsWarehousePage')
/**
 * The kind becomes part of the path, `api/crm/logistics/warehouse/findByCustomerId`, and the query
 * must hold `customerId`.
 */
export const findWarehouseForms = ofCustomer<WarehouseInfoForm>('warehouse')

/**
 * The answer can be null, so callers have to check it before reading fields.
 */
export const getWarehouseInfoForm = (id: Id) =>
  http.get<WarehouseInfoForm | null>('api/crm/logistics/warehouse/getDetail', { id }, stamped)

/** Information about a warehouse, from whichever form has collected it. */
export const getWarehouseInfo = (id: Id) =>
  http.get<WarehouseInfoForm | null>('api/crm/sys/warehouse/getDetail', { id }, withTokenAndTime)

/**
 * The second "warehouse" begins the operation's name and takes no slash after it: `submit` posts
 * to `warehouse/warehouseToReview`, `reject` to `warehouse/warehouseRefuseAudit`.
 */
export const warehouseReview = reviewAt('warehouse/warehouse')
