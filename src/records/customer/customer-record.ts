import { app } from '@/common/app'
import { same, type Id } from '@/common/types'
import type { CustomerPart, CustomerRecord } from '@/api/customer'

/** Returns the trade side of a customer, or the logistics side if the customer has no other. */
export const tradePart = (record: CustomerRecord): CustomerPart | undefined =>
  record.proCstmrBasicInfo ?? record.proLgstBasicInfo

/** Joins the ids of a customer's two sides: "9,12". All requests about a customer need them in this form. */
export function mergeIds(record: CustomerRecord): Id {
  const ids = [tradePart(record)?.id, record.proLgstBasicInfo?.id].filter((id) => id !== undefined) as Id[]
  const [one, other] = ids.sort((a, b) => Number(a) - Number(b))
  return other === undefined || same(one, other) ? one! : `${one!},${other}`
}

/** Class of one side of a customer: "终端用户 - 钢结构制造". */
export const classText = ({
  classifyFirst,
  classifySecond,
  classifyThird,
}: Pick<CustomerPart, 'classifyFirst' | 'classifySecond' | 'classifyThird'>): string =>
  [
    app.getCrmDictDataLabel('custom_supplier_first', classifyFirst),
    app.getCrmDictDataLabel('custom_supplier_second', classifySecond),
    ...(classifyThird ? [app.getCrmDictDataLabel('custom_supplier_third', classifyThird)] : []),
  ].join(' - ')

/** "客户 - 终端用户 - 钢结构制造" */
export const typeAndClassText = (part: CustomerPart): string =>
  `${app.getCrmDictDataLabel('customer_type', part.customerType)} - ${classText(part)}`
