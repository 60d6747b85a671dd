import { page, type NoExtras } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** The frame with the tabs. */
export const main = page<
  NoExtras,
  {
    /** Shows the tab of a window id, the first one when no tab has it. */
    toTab: { id: string }
    /** Asks again how many messages wait. */
    buildMessageCount: object
  }
>('main/main')

// Tabs out of large folders. The first screen knows them, and must not wait for what else those folders declare.
export const credit = page<NoExtras, { 'tab-active': object }>('credit/credit')
export const customerList = page<
  NoExtras,
  {
    'tab-active': object
    /** After a review the customer may have another name. */
    listRefresh: { id: Id; customerName?: string }
    /** Shows the customers of a type; an empty one shows all. */
    queryCustomerByType: { customerType: Code }
    /** Opens and closes the filter. */
    showQueryPage: object
    hideQueryPage: object
  }
>('customer/customer-list/customer-list')
export const myProfile = page<NoExtras, { 'tab-active': object }>('my-profile/my-profile')
