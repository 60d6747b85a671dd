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
  type Required,
  type Told,
} from './logistics-record'

/** A line that was counted. Pieces and tons are booked, found, and the difference. */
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

/** Tells what was found in a warehouse, set against the books. */
export interface InventoryReport extends LogisticsRecord, Required {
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
  /** 0 draft, 1 in review, 2 and 5 the same at two levels, 3 passed, 4 sent back, 6 cancelled, 7 a question is open. */
  inventoryStatus?: Code
  inventoryStatusDesc?: string
  /** Pieces and tons, booked and counted; the difference is what was counted less what is booked. */
  totalAccountsNumber?: number
  totalAccountsWeight?: number
  totalRealNumber?: number
  totalRealWeight?: number
  totalDifferenceNum?: number
  totalDifferenceWeight?: number
  /** The difference over the whole warehouse. */
  warehouseDiffNum?: number
  warehouseDiffWeight?: number
  inventoryWarehousesList?: (InventoryDifference & { warehouseName?: string })[]
  inventoryCompanysList?: (InventoryDifference & { companyName?: string })[]
  inventoryCategoriesMap?: Record<string, InventoryCategoryRow[]>
  questionList?: (Told<'questionType' | 'companyWarehouseName' | 'description' | 'requirements'> & {
    attachFiles?: AttachFile[]
  })[]
  feedbackList?: (Told<
    'questionType' | 'companyWarehouseReqName' | 'questionSource' | 'description' | 'feedback'
  > & { attachFiles?: AttachFile[] })[]
  dynamicList?: { dynamicDesc?: string; attachFiles?: AttachFile[] }[]
  /** Who are to answer the open question, by ids with commas between them; and the level that it was asked at. */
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

/** Those on a warehouse, of a year or of all. */
export const findInventoriesOfWarehouse = (query: { warehouseId: Id; investYearForMB: string }) =>
  pageOf<InventoryReport>(
    http.get(
      'api/crm/logistics/inventory/findByCustomerId',
      { pageNo: 1, pageSize: 9_999_999, ...query },
      { ...withTokenAndTime, needs: 'warehouseId' },
    ),
  )

/** The head of an inventory report, as its form has it. */
export const getLogisticsInventoryDetials = (id: Id) =>
  http.post<InventoryReport | null>(
    'api/crm/logisticsInvestigateDetails/getLogisticsInventoryDetials',
    { id },
    stamped,
  )

/** An inventory report with all that was counted. */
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

/** All reports, with what they come to. */
export const findInventoryReports = (query: PageQuery) =>
  pageOf<InventoryReport & { warehouseNum?: number; totalDep?: number }>(
    http.get('api/crm/logistics/inventory/findPage4Mb', { ...query }, { ...listing, token: true }),
  )

/** The photos of an inventory check, under the report's id. */
export interface InventoryPictures {
  id: Id
  /** The report's own number. */
  code?: string
  createDate?: string
  warehouse?: { warehouseName?: string }
  attachFileList?: AttachFile[]
}

export const getLogisticsImagePage = pageAt<InventoryPictures>('inventory/getLogisticsImagePage')

/** What a reviewer of a report has asked colleagues. */
export interface InventoryCommAsk {
  id: Id
  communicatorName?: string
  createDate?: string
  /** Who are to answer, joined by ",". */
  replyerNames?: string
  content?: string
}

export interface InventoryCommReply {
  /** The question. */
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

/** Says "ok" after success, where other changes have `success`. */
async function talk(operation: string, fields: Record<string, Code>): Promise<OperationResult> {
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
  talk('saveLgistIvnCommuAsk', {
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
}) => talk('replyLgistIvnCommu', answer)
