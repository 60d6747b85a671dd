import { openPage } from '@/host/windows'
import type { Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import type { FieldRow } from '@/ui/field-rows'

interface About {
  customerId?: Id
  customerName?: string
}

export const openCustomer = ({ customerId = '', customerName }: About) =>
  openPage(customerDetailNew, { custId: customerId, custName: customerName })

/** Names the customer that a record is about, and leads to its 360-degree view. */
export const customerRow = <Item extends About>(label: string): FieldRow<Item> => ({
  label,
  value: ({ customerName }) => customerName,
  open: openCustomer,
})

/** The same for several customers, one below the other. */
export const customerRows = (label: string, customers: readonly About[] = []): FieldRow<unknown>[] =>
  customers.map((customer, place) => ({
    label: place ? '' : label,
    value: () => customer.customerName,
    open: () => openCustomer(customer),
  }))
