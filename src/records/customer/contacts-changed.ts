import { fire } from '@/host/windows'
import {
  customerBasicInfo,
  customerBasicInfoOld,
  customerDetailNew,
  customerOtherBasicInfo,
} from '@/module/customer/customer-detail/pages'
import { logisticsCustomerDetailC } from '@/module/customer/logistics-customer/pages'

/** Pages that show the contacts of a customer. */
export const contactPages = [
  customerDetailNew,
  customerBasicInfo,
  customerOtherBasicInfo,
  logisticsCustomerDetailC,
  customerBasicInfoOld,
]

/** Tells open pages that a contact was added, changed or deleted. */
export function contactsChanged(): void {
  for (const page of contactPages) fire(page, 'refresh')
}
