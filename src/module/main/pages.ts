import { page, type NoExtras } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** The main page with the tab bar. */
export const main = page<
  NoExtras,
  {
    /** Shows the tab with this window id, or the first tab if there is none. */
    toTab: { id: string }
    /** Loads the number of new messages again. */
    buildMessageCount: object
  }
>('main/main')

// Tabs of large folders. They are declared here, so that the first screen needn't load the `pages.ts` of these folders.
export const credit = page<NoExtras, { 'tab-active': object }>('credit/credit')
export const customerList = page<
  NoExtras,
  {
    'tab-active': object
    /** Updates a customer after a review, which may have changed his name. */
    listRefresh: { id: Id; customerName?: string }
    /** Shows the customers of a type, or all for "". */
    queryCustomerByType: { customerType: Code }
    /** Opens and closes the filter. */
    showQueryPage: object
    hideQueryPage: object
  }
>('customer/customer-list/customer-list')
export const myProfile = page<NoExtras, { 'tab-active': object }>('my-profile/my-profile')
