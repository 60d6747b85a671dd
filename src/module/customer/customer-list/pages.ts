import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** Graded customers, all customers and parent customers; `currIndex` is the tab to show first. */
export const customerCollectList = page<{ currIndex?: number; isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-collect-list',
  { id: 'customer-new-list', key: [] },
)
export const customerSelectList = page<NoExtras, { refreshBrowseList: object }>(
  'customer/customer-list/customer-select-list',
)
export const customerSelectListOld = page('customer/customer-list/customer-select-list-old')
/** Customers below a parent customer. `creditDepIds` limits the amounts to credits of these departments. */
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

/** Landscape page of a table. */
const landscape = (address: string, setting?: string, file = 'customer/customer-list/white-list') =>
  page(address, { file, setting, landscape: true })
export const whiteListH = landscape('customer/customer-list/white-list-h')
export const relateTransListH = landscape(
  'customer/customer-list/relate-trans-list-h',
  'landscape',
  'customer/customer-list/relate-trans-list',
)
/** Two other addresses of the white list. */
export const customerStructuralTable1H = landscape(
  'customer/customer-detail/customer-structural-table1-h',
  'industries',
)
export const customerStructuralTable2H = landscape(
  'customer/customer-detail/customer-structural-table2-h',
  'volumes',
)
/** Trade customers; `isGetCurrMonth` shows only those of the current month. */
export const customerNewList = page<{ isGetCurrMonth?: boolean }>(
  'customer/customer-list/customer-new-list',
  { setting: 'trade' },
)
