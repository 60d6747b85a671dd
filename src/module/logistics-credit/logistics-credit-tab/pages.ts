/*
 * Declares the tab page, which takes no extras and has `tab-active` with an object as its second
 * type.
 */
import { page, type NoExtras } from '@/host/pages'

export const logisticsCreditTab = page<NoExtras, { 'tab-active': object }>(
  'logistics-credit/logistics-credit-tab/logistics-credit-tab',
)
