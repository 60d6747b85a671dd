import { http, recordIn, type Fields, type FieldValue } from '@/common/http'
import type { Code, Id, OperationResult } from '@/common/types'
import type { AttachFile } from './file'

/*
 * Reviews of logistics contracts. Their records go back whole, with all that the server has put in, so they are left as
 * they came: what is empty may be `null`.
 */

type Whole = Record<string, unknown>
type Text = string | null
type List<Row> = (Row | null)[] | null

/** Dates with "audit" are under review; the others are on record. */
export interface SupplierReview extends Whole {
  id: Id
  supplierName?: Text
  validityStart?: Text
  validityEnd?: Text
  auditValidityStart?: Text
  auditValidityEnd?: Text
  contractDate?: Text
  auditContractDate?: Text
  /** "1" there is one, "0" there is none. */
  auditHasContract?: Code | null
  contractCode?: Text
  moreContractSupplierName?: Text
  abstracts?: Text
  contractAlias?: Text
  bukrs?: Text
  auditGcdmList?: List<Code>
}

/** What is on hand, on paper: "0" there is one, "1" there is none, "2" without a guarantee. */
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

/** A place in a warehouse; the fields with "y" are on record. */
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
  supplierName?: Text
  oaContractDetailList?: WarehouseLocation[] | null
  /** Holds the locations where the other list isn't there. */
  oaContractDetailEdList?: WarehouseLocation[] | null
}

export interface LocationReviewAnswer {
  proLogisticsOaContract: LocationReview
  companyName?: Text
  summaryAttachFileList?: List<AttachFile>
  /** In milliseconds. */
  updateDate?: Code | null
}

const stamped = { stamp: true }
const whole = { stamp: true, whole: true }

/** An answer without its record, which all else is about, is none. */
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

/** A whole record as the fields of a form. What lies deeper has names like `list[0].name`. */
function fieldsOf(value: unknown, name = ''): Fields {
  if (typeof value !== 'object' || value === null) return { [name]: value as FieldValue }
  const nameOf = (part: string) =>
    Array.isArray(value) ? `${name}[${part}]` : name ? `${name}.${part}` : part
  return Object.assign({}, ...Object.entries(value).map(([part, inside]) => fieldsOf(inside, nameOf(part))))
}
