import { http, recordIn, type Fields, type FieldValue } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { AttachFile } from './file'

/*
 * Reviews of logistics contracts. A review sends the whole record back, with all fields that the server has set. So
 * the record is left unchanged, and empty fields may be `null`.
 */

type Whole = Record<string, unknown>
type Text = string | null
type List<Row> = (Row | null)[] | null

/** Fields with "audit" in their names have the values under review, the others the approved ones. */
export interface SupplierReview extends Whole {
  id: Id
  supplierName?: Text
  validityStart?: Text
  validityEnd?: Text
  auditValidityStart?: Text
  auditValidityEnd?: Text
  contractDate?: Text
  auditContractDate?: Text
  /** "1" yes, "0" no. */
  auditHasContract?: Code | null
  contractCode?: Text
  moreContractSupplierName?: Text
  abstracts?: Text
  contractAlias?: Text
  bukrs?: Text
  auditGcdmList?: List<Code>
}

/** Original papers: "0" available, "1" missing, "2" the contract has no guarantee. */
export interface Papers {
  hasContract?: Code | null
  hasGuarantee?: Code | null
}

export interface SupplierReviewAnswer extends Papers {
  proLogisticsContractSupplier: SupplierReview
  proLogisticsOaContractList?: List<{ id: Id; fdSqdbh?: string }>
  accountsList?: List<{ sapGcdmCode?: Code; sapCbzxNameAndsapGcdmCode?: string }>
  companyName?: Text
  summaryAttachFileList?: List<AttachFile>
}

/** A storage place in a warehouse. Fields that begin with "y" have the approved values. */
export interface WarehouseLocation extends Whole {
  auditCkdm?: Text
  warehouseName?: Text
  yWarehouseType?: Text
  warehouseType?: Text
  yValidityStart?: Text
  yvalidityEnd?: Text
  validityStart?: Text
  validityEnd?: Text
  provinceName?: Text
  cityName?: Text
  detailAddress?: Text
  auditGcdmBlackName?: Text
  auditGcdmRedName?: Text
  remarks?: Text
}

export interface LocationReview extends Whole, Papers {
  id: Id
  status?: Code
  supplierName?: Text
  oaContractDetailList?: WarehouseLocation[] | null
  /** Has the places if `oaContractDetailList` is missing. */
  oaContractDetailEdList?: WarehouseLocation[] | null
}

export interface LocationReviewAnswer {
  proLogisticsOaContract: LocationReview
  companyName?: Text
  summaryAttachFileList?: List<AttachFile>
  /** Time stamp in milliseconds. */
  updateDate?: Code | null
}

const stamped = { stamp: true }
const whole = { stamp: true, whole: true }

/** Returns `null` if the answer lacks the record itself. */
async function withRecord<Answer extends object>(
  name: keyof Answer,
  request: Promise<Answer | null>,
): Promise<Answer | null> {
  const answer = recordIn(await request)
  return answer?.[name] ? answer : null
}

export const getSupplierReview = (id: Id) =>
  withRecord<SupplierReviewAnswer>(
    'proLogisticsContractSupplier',
    http.post('api/crm/proLogisticsContractSupplier/detail', { id }, whole),
  )
export const sendSupplierReview = (review: Whole) =>
  http.post<OperationResult>(
    'api/crm/proLogisticsContractSupplier/supplierAuditParent',
    fieldsOf(review),
    stamped,
  )

export const getLocationReview = (id: Id) =>
  withRecord<LocationReviewAnswer>(
    'proLogisticsOaContract',
    http.post('api/crm/proLogisticsOaContract/detail', { id }, whole),
  )
export const sendLocationReview = (review: Whole) =>
  http.post<OperationResult>('api/crm/proLogisticsOaContract/audit', fieldsOf(review), stamped)

/** Turns a nested record into form fields, with names like `list[0].name`. */
function fieldsOf(value: unknown, name = ''): Fields {
  if (typeof value !== 'object' || value === null) return { [name]: value as FieldValue }
  const nameOf = (part: string) =>
    Array.isArray(value) ? `${name}[${part}]` : name ? `${name}.${part}` : part
  return Object.assign({}, ...Object.entries(value).map(([part, inside]) => fieldsOf(inside, nameOf(part))))
}
