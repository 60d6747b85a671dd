import type { FieldRow } from '@/ui/field-rows'
import { openCustomer, type NamedCustomer } from './open-customer'

/** Makes a row with the customer of a record. A tap opens the customer's 360-degree view. */
export const customerRow = <Item extends NamedCustomer>(label: string): FieldRow<Item> => ({
  label,
  value: ({ customerName }) => customerName,
  open: openCustomer,
})

/** Makes rows for several customers, one below the other. */
export const customerRows = (label: string, customers: readonly NamedCustomer[] = []): FieldRow<unknown>[] =>
  customers.map((customer, index) => ({
    label: index ? '' : label,
    value: () => customer.customerName,
    open: () => openCustomer(customer),
  }))
