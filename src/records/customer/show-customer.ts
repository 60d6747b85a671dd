import type { Page } from '@/host/pages'
import { openPage, openWindows } from '@/host/windows'
import type { Id } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'

/**
 * Opens the customer after the user has written about him, unless one of these pages is open and shows the text
 * already.
 */
export function showCustomer(
  pages: Pick<Page, 'address'>[],
  { customerId, customerName }: { customerId: Id; customerName: string },
): void {
  if (!openWindows().some(({ page }) => pages.some(({ address }) => address === page.address)))
    openPage(customerDetailNew, { custId: customerId, custName: customerName })
}
