import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, PagedAnswer, PageQuery } from '@/common/types'
import type { CreditRow } from './credit-lists'

// What the customer was granted, in several ways. Amounts are in ten thousand yuan.

const stamped = { stamp: true }

/** The credits that a department has granted the customer, and what is used of them. */
export interface DepartmentCreditRow {
  dName?: string
  depId: Id
  quotaTypeDesc?: string
  /** The lasting line, and the temporary one on top of it. */
  applyCreditMoney?: number | string
  temporaryCreditMoney?: number | string
  totalUseMoney?: number | string
  creditOccupyMoney?: number | string
  sxUseMoney?: number | string
  yfUserMoney?: number | string
  /** "1" where a leader may open it. */
  authType?: Code
}

/** The rows are those of one group, the sums those of both. */
export interface DepartmentCredits extends PagedAnswer<DepartmentCreditRow> {
  normalCreditCount?: number
  normalCreditMoney?: number | string
  auditCreditCount?: number
  auditCreditMoney?: number | string
}

/** `searchType` "1": credits in use; "2": what is still to be decided. The customer goes by its name. */
export const getCustomerCreditManualListNew = (query: { searchType: string; grade?: Code; cName?: string }) =>
  pageOf<DepartmentCreditRow, DepartmentCredits>(
    http.get('api/crm/customer/getCustomerCreditManualListNew', { ...query }, { ...stamped, needs: 'cName' }),
  )

/** All that the customer was ever granted. */
export const getViewHistoryCredit = (customerId: Id) =>
  listOf<CreditRow>(
    http.get('api/crm/customer/getViewHistoryCredit', { customerId }, { ...stamped, needs: 'customerId' }),
  )

/** Credit from banks, for goods in supervised warehouses. */
export interface FinanceCreditRow {
  reqId: Id
  statusDesc?: string
  applyMoney?: number | string
  approvedMoney?: number | string
  businessup?: string
  depName?: string
  cooperateDepName?: string
  /** One of the banks, and how many there are. */
  cooperateBankName?: string
  bankCount?: number
  cooperationMode?: Code
  /** One of the warehouses, and how many there are. */
  warehouseName?: string
  warehouseCount?: number
  creditCode?: string
  /** Above 0: a guarantee belongs to the credit. */
  hasGuarantee?: number
}

export const findLogisticsFinanceCreditList = (cstmrId: Id) =>
  listOf<FinanceCreditRow>(
    http.post(
      'api/crm/customer/findLogisticsFinanceCreditList',
      { cstmrId },
      { ...stamped, needs: 'cstmrId' },
    ),
  )

type SupplyChainMoney =
  | 'applyTotalMoney'
  | 'approveTotalMoney'
  /** In advance: for the customer itself, and for those it names. */
  | 'applyPrepaidMainMoney'
  | 'applyPrepaidAppointMoney'
  | 'applyStorageMoney'
  | 'applyFreightMoney'
  | 'applyPledgeStorageMoney'
  /** On open account: for the customer itself, and for those it names. */
  | 'applySellMainMoney'
  | 'applySellAppointMoney'

/** A supply-chain credit application. */
export interface SupplyChainCreditRow extends Partial<Record<SupplyChainMoney, number | string>> {
  id: Id
  reqCode?: string
  depName?: string
  cooperateDepName?: string
  applyValidDate?: string
  approveValidDate?: string
  /** 1: what is paid in advance and on open account shares one quota. */
  applyIsPublic?: Code
  riskLevelName?: string
  statusName?: string
  updateDate?: string
}

export const getSupplyChainCreditsOf = (query: { cstmrId: Id } & PageQuery) =>
  pageOf<SupplyChainCreditRow>(
    http.post(
      'api/crm/supplyChainCredit/list',
      { ...query, tab: 'mobile' },
      { ...stamped, needs: 'cstmrId' },
    ),
  )
