import { app } from '@/common/app'
import { same, type Id } from '@/common/types'
import type { CustomerPart, CustomerRecord } from '@/api/customer'

/** A customer's trade side; one who has only a logistics side is shown by that. */
export const tradePart = (record: CustomerRecord): CustomerPart | undefined =>
  record.proCstmrBasicInfo ?? record.proLgstBasicInfo

/** The ids of a customer's two sides as one, "9,12", which every request about the customer takes. */
export function mergeIds(record: CustomerRecord): Id {
  const ids = [tradePart(record)?.id, record.proLgstBasicInfo?.id].filter((id) => id !== undefined) as Id[]
  const [one, other] = ids.sort((a, b) => Number(a) - Number(b))
  return other === undefined || same(one, other) ? one! : `${one!},${other}`
}

/** "终端用户 - 钢结构制造": what a side of the customer was classified as. */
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
