import { openPage } from '@/host/windows'
import type { Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import type { FieldRow } from '@/ui/field-rows'

interface About {
  customerId?: Id
  customerName?: string
}

/** Names the customer that a record is about, and leads to its 360-degree view. */
export const customerRow = <Item extends About>(label: string): FieldRow<Item> => ({
  label,
  value: ({ customerName }) => customerName,
  open: ({ customerId = '', customerName }) =>
    openPage(customerDetailNew, { custId: customerId, custName: customerName }),
})
