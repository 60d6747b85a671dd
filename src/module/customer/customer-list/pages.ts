import { page } from '@/host/pages'

export const customerList = page('customer/customer-list/customer-list')

/** Graded, all and parent customers; `isGetCurrMonth` shows those of the current month. */
export const customerCollectList = page<{ currIndex?: number; isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-collect-list',
  { id: 'customer-new-list', key: [] },
)
export const customerSelectList = page('customer/customer-list/customer-select-list')
export const customerStatistics = page<{ currIndex?: number }>('customer/customer-list/customer-statistics', {
  key: [],
})
export const relateTransList = page('customer/customer-list/relate-trans-list')
export const whiteList = page('customer/customer-list/white-list', { id: 'customer-whitelist' })
/** The older customer list; `isGetCurrMonth` shows those of the current month. */
export const customerNewList = page<{ isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-new-list',
  {
    key: [],
  },
)
