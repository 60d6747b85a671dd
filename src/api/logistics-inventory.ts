import { http, listing, listOf, pageOf } from '@/common/http'
import type { Code, Id, OfPerson, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

/** An inventory-check report in a list. */
export interface InventoryRow {
  id: Id
  inventoryCode?: string
  inventoryName: string
  inventoryType?: Code
  customerName?: string
  warehouseName?: string
  createName?: string
  createDate?: string
  requireDepName?: string
  inventoryStatusDesc?: string
  /** Counted less booked stock, in pieces and in tons. */
  totalDifferenceNum?: number
  totalDifferenceWeight?: number
  /** The same over the whole warehouse. */
  warehouseDiffNum?: number
  warehouseDiffWeight?: number
}

export interface InventoryFilter extends OfPerson {
  warehouseName: string
  createStartTime: string
  createEndTime: string
}

export const getLogisticsInventoryPage = (query: InventoryFilter) =>
  pageOf<InventoryRow>(
    http.post('api/crm/logistics/inventory/getLogisticsInventoryPage', { ...query }, listing),
  )

export const findInventoriesByCustomerId = (
  query: {
    customerId: Id
    createStartTime: string
    createEndTime: string
    requireCompanyId?: Id
    createName?: string
    warehouseName?: string
    statusList?: string
  } & PageQuery,
) => pageOf<InventoryRow>(http.post('api/crm/logistics/inventory/findByCustomerId', { ...query }, listing))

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
