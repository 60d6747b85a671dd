import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Code, Id } from '@/common/types'

/** The 360-degree view of a customer. */
export const customerDetailNew = page<
  {
    custId: Id
    custName?: string
    customerType?: Code
    classifyFirst?: string
  } & MessageRef
>('customer/customer-detail/customer-detail-new', { id: 'customer-detail', key: ['custId'] })
export const customerBasicInfo = page<{
  custId: Id
  custName?: string
  customerType?: Code
  classifyFirst?: string
  fromSource?: number
}>('customer/customer-detail/customer-basic-info', { key: ['custId'] })
export const customerLabel = page<{ custId: Id; custName?: string }>(
  'customer/customer-detail/customer-label',
  { key: ['custId'] },
)
/** Without a customer it makes a card of a new one. */
export const cardCreate = page<{ custId?: Id }>('customer/customer-detail/card-create', { fresh: true })
export const customerStructuralAnalysis = page('customer/customer-detail/customer-structural-analysis')
export const industryDatabase = page('customer/customer-detail/industry-database')
