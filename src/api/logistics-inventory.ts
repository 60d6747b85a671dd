import { http, listing, listOf, withTokenAndTime, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import {
  cancel,
  pageAt,
  reviewAt,
  save,
  stamped,
  type LogisticsPageQuery,
  type LogisticsRecord,
  type InspectionRequester,
  type OptionalFields,
} from './logistics-record'

/** A counted kind of goods: pieces and tons in the books ("accounts"), found ("real"), and the difference. */
export interface InventoryCategoryRow {
  companyName?: string
  warehouseName?: string
  varietyName?: string
  accountsNumber?: number
  realNumber?: number
  differenceNumber?: number
  accountsWeight?: number
  realWeight?: number
  differenceWeight?: number
  differenceReason?: string
}

interface InventoryDifference {
  sumDiffNumber?: number
  sumDiffWeight?: number
}

/** An inventory report: goods found in a warehouse, compared with the books. */
export interface InventoryReport extends LogisticsRecord, InspectionRequester {
  inventoryName?: string
  inventoryCode?: string
  inventoryType?: Code
  inventoryDate?: string
  inventoryDateBegin?: string
  inventoryDateEnd?: string
  checkerNames?: string
  warehouseId?: Id
  warehouseName?: string
  existProblems?: string
  /**
   * 0 draft, 1 in review, 2 and 5 in review by the logistics operator and manager (monthly reports), 3 passed, 4 sent
   * back, 6 cancelled, 7 a question is open.
   */
  inventoryStatus?: Code
  inventoryStatusDesc?: string
  /** Pieces and tons in the books and counted. Difference = counted - booked. */
  totalAccountsNumber?: number
  totalAccountsWeight?: number
  totalRealNumber?: number
  totalRealWeight?: number
  totalDifferenceNum?: number
  totalDifferenceWeight?: number
  /** Difference for the whole warehouse. */
  warehouseDiffNum?: number
  warehouseDiffWeight?: number
  inventoryWarehousesList?: (InventoryDifference & { warehouseName?: string })[]
  inventoryCompanysList?: (InventoryDifference & { companyName?: string })[]
  inventoryCategoriesMap?: Record<string, InventoryCategoryRow[]>
  questionList?: (OptionalFields<'questionType' | 'companyWarehouseName' | 'description' | 'requirements'> & {
    attachFiles?: AttachFile[]
  })[]
  feedbackList?: (OptionalFields<
    'questionType' | 'companyWarehouseReqName' | 'questionSource' | 'description' | 'feedback'
  > & { attachFiles?: AttachFile[] })[]
  dynamicList?: { dynamicDesc?: string; attachFiles?: AttachFile[] }[]
  /** Ids of the users who have to answer the open question, joined by ",", and the review level that asked it. */
  communicatorIds?: string
  communicateRole?: Code
}

export const getLogisticsInventoryPage = (query: LogisticsPageQuery) =>
  pageOf<InventoryReport>(
    http.post('api/crm/logistics/inventory/getLogisticsInventoryPage', query, { ...listing, token: true }),
  )

export const findInventoriesByCustomerId = (query: { customerId: Id } & LogisticsPageQuery) =>
  pageOf<InventoryReport>(
    http.post('api/crm/logistics/inventory/findByCustomerId', query, { ...listing, needs: 'customerId' }),
  )

/** Inventory reports about a warehouse, of one year or of all. */
export const findInventoriesOfWarehouse = (query: { warehouseId: Id; investYearForMB: string }) =>
  pageOf<InventoryReport>(
    http.get(
      'api/crm/logistics/inventory/findByCustomerId',
      { pageNo: 1, pageSize: 9_999_999, ...query },
      { ...withTokenAndTime, needs: 'warehouseId' },
    ),
  )

/** The fields that the form of an inventory report edits. */
export const getLogisticsInventoryDetials = (id: Id) =>
  http.post<InventoryReport | null>(
    'api/crm/logisticsInvestigateDetails/getLogisticsInventoryDetials',
    { id },
    stamped,
  )

/** An inventory report with all counted goods. */
export const getLogisticsInventoryDetialsAndList = (id: Id) =>
  http.post<InventoryReport | null>(
    'api/crm/logisticsInvestigateDetails/getLogisticsInventoryDetialsAndList',
    { id },
    stamped,
  )

export const saveLogisticsInventory = save(
  'logisticsInvestigateDetails/saveLogisticsInventory',
  'id',
  'customerId',
  'requireCompanyId',
  'requireDepId',
  'warehouseId',
  'inventoryDate',
  'existProblems',
  'isCreate',
  'checkerIds',
  'checkerNames',
  'attacheFileIds_1',
)
export const cancelLogisticsInventory = cancel('cancelLogisticsInventory')
export const inventoryReview = reviewAt('inventory/inventory')

/** All inventory reports, with their totals. */
export const findInventoryReports = (query: PageQuery) =>
  pageOf<InventoryReport & { warehouseNum?: number; totalDep?: number }>(
    http.get('api/crm/logistics/inventory/findPage4Mb', { ...query }, { ...listing, token: true }),
  )

/** Photos of an inventory. `id` is that of the report. */
export interface InventoryPictures {
  id: Id
  /** Number of the report. */
  code?: string
  createDate?: string
  warehouse?: { warehouseName?: string }
  attachFileList?: AttachFile[]
}

export const getLogisticsImagePage = pageAt<InventoryPictures>('inventory/getLogisticsImagePage')

/** A reviewer's question about a report. */
export interface InventoryCommAsk {
  id: Id
  communicatorName?: string
  createDate?: string
  /** Names of the users who have to answer, joined by ",". */
  replyerNames?: string
  content?: string
}

export interface InventoryCommReply {
  /** Id of the question. */
  communicateId: Id
  communicatorName?: string
  createDate?: string
  replyContent?: string
  attachFile?: AttachFile[]
}

const aboutReport = { stamp: true, needs: 'inventoryId' }

export const findCommAsksByIvnId = (inventoryId: Id) =>
  listOf<InventoryCommAsk>(
    http.get('api/crm/logistics/inventory/findCommAsksByIvnId', { inventoryId }, aboutReport),
  )

export const findCommuReplyedList = (inventoryId: Id, communicateId: Id) =>
  listOf<InventoryCommReply>(
    http.get('api/crm/logistics/inventory/findCommuReplyedList', { inventoryId, communicateId }, aboutReport),
  )

/** Sends a question or an answer. The server returns "ok" as `msg` instead of `success`. */
async function sendMessage(operation: string, fields: Record<string, Code>): Promise<OperationResult> {
  const answer = await http.post<Partial<OperationResult> | null>(
    `api/crm/logistics/inventory/${operation}`,
    fields,
    aboutReport,
  )
  return { ...answer, success: /^ok$/i.test(answer?.msg ?? '') }
}

const OPEN = 0

/** `replyerIds` and `replyerNames` are joined by ",". */
export const saveLgistIvnCommuAsk = (question: {
  inventoryId: Id
  communicatorId: Id
  communicateRole: Code
  content: string
  replyerIds: string
  replyerNames: string
}) =>
  sendMessage('saveLgistIvnCommuAsk', {
    ...question,
    communicateStatus: OPEN,
    communicatorIdList: question.replyerIds,
  })

export const replyLgistIvnCommu = (answer: {
  communicateId: Id
  inventoryId: Id
  communicatorId: Id
  communicateRole: Code
  replyContent: string
}) => sendMessage('replyLgistIvnCommu', answer)
