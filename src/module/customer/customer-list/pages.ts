import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** Graded, all and parent customers; `currIndex` says which of them to show first. */
export const customerCollectList = page<{ currIndex?: number; isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-collect-list',
  { id: 'customer-new-list', key: [] },
)
export const customerSelectList = page<NoExtras, { refreshBrowseList: object }>(
  'customer/customer-list/customer-select-list',
)
export const customerSelectListOld = page('customer/customer-list/customer-select-list-old')
/** The customers below another one; `creditDepIds` leaves only the credit that these departments gave. */
export const paternityList = page<{
  custId: Id
  customerName?: string
  subCstmrNum?: number
  creditDepIds?: string
}>('customer/customer-list/paternity-list', { key: ['custId', 'creditDepIds'] })
export const customerStatistics = page<{ currIndex?: number }>('customer/customer-list/customer-statistics', {
  key: [],
})
export const relateTransList = page('customer/customer-list/relate-trans-list')
export const whiteList = page('customer/customer-list/white-list', { id: 'customer-whitelist' })

/** A table on its side. */
const landscape = (address: string, setting?: string, file = 'customer/customer-list/white-list') =>
  page(address, { file, setting, landscape: true })
export const whiteListH = landscape('customer/customer-list/white-list-h')
export const relateTransListH = landscape(
  'customer/customer-list/relate-trans-list-h',
  'landscape',
  'customer/customer-list/relate-trans-list',
)
/** The white list again, under other names. */
export const customerStructuralTable1H = landscape(
  'customer/customer-detail/customer-structural-table1-h',
  'industries',
)
export const customerStructuralTable2H = landscape(
  'customer/customer-detail/customer-structural-table2-h',
  'volumes',
)
/** Trade customers; `isGetCurrMonth` shows those of the current month. */
export const customerNewList = page<{ isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-new-list',
  { setting: 'trade' },
)
