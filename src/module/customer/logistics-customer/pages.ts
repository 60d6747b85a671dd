/*
 * Declares the pages about logistics customers, each with its path, the type of its parameters and
 * its options. Other modules pass these constants to `openPage`, so the parameters are checked by
 * type where a page is opened. Several pages share a component through `file` and are told apart
 * by `setting`. The newer and the older 360-degree view have separate ids.
 */
import { page } from '@/host/pages'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'

/** Logistics customers; `isGetCurrMonth` shows only those of the current month. */
export const logisticsCustomer = page<{ isGetCurrMonth?: boolean }>(
  'customer/logistics-customer/logistics-customer',
  { file: 'customer/customer-list/customer-new-list', setting: 'logistics' },
)

/** 360-degree view of a customer's logistics side. */
export const logisticsCustomerDetailC = page<
  { custId: Id; custName?: string } & MessageRef,
  { refresh: object; refreshCommentList: object }
>('customer/logistics-customer/logistics-customer-detail-c', {
  id: 'logistics-customer-detail',
  key: ['custId'],
})

/** Older version of the 360-degree view. */
export const logisticsCustomerDetail = page<
  { custId: Id; custName?: string } & MessageRef,
  { detailRefresh: { through: boolean; id: Id } }
>('customer/logistics-customer/logistics-customer-detail', {
  id: 'logistics-customer-detail-old',
  key: ['custId'],
})

/** Logistics records of a customer. */
const records = (name: string, setting?: string) =>
  page<{ custId: Id; custName?: string }>(`customer/logistics-customer/${name}`, {
    key: ['custId'],
    file: setting && 'customer/logistics-customer/customer-records',
    setting,
  })
/**
 * The setting must be a key of `recordLists` in record-lists.ts, which holds the list for the
 * shared `customer-records` component. The same goes for the four pages that follow.
 */
export const logisticsCustomerCreditList = records('logistics-customer-credit-list', 'credits')
export const logisticsCustomerInterviewList = records('logistics-customer-interview-list', 'visits')
export const logisticsCustomerInvestList = records('logistics-customer-invest-list', 'investigations')
export const logisticsCustomerInventoryList = records('logistics-customer-inventory-list', 'inventories')
export const logisticsCustomerReportList = records('logistics-customer-report-list', 'reports')
/**
 * Without a setting, `file` is undefined too, so this page is not sent to the shared component.
 * Its list, `guarantees`, is exported on its own.
 */
export const logisticsCustomerGuaranteeList = records('logistics-customer-guarantee-list')

/** Posts about a customer, written on site. */
export const logisticsComment = page<{ custId: Id; custName?: string }, { refreshCommentList: object }>(
  'customer/logistics-customer/logistics-comment',
  { key: ['custId'] },
)

/** Page of the customer in the outside register. */
export const logisticsCustQichaDetail = page<{ custId: Id; custName?: string; qichaUrl: string }>(
  'customer/logistics-customer/cust-qicha-detail',
  { key: ['custId'], file: 'customer/customer-detail/cust-qicha-detail' },
)
