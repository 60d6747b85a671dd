import { openPage, type OpenOptions } from '@/host/windows'
import type { Code, Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'

export interface NamedCustomer {
  customerId?: Id
  customerName?: string
  customerType?: Code
  classifyFirst?: Code
}

/** Opens a customer's 360-degree view. Does nothing without a customer id. */
export function openCustomer(
  { customerId = '', customerName, customerType, classifyFirst }: NamedCustomer,
  options?: OpenOptions,
): void {
  if (customerId === '') return
  const customer = { custId: customerId, custName: customerName, customerType, classifyFirst }
  openPage(customerDetailNew, customer, options)
}

/** Opens a new window, even if another one already shows this customer. */
export const openCustomerInNewWindow = (customer: NamedCustomer) => openCustomer(customer, { fresh: true })
