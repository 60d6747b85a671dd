import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, PagedAnswer, PageQuery } from '@/common/types'
import type { CreditRow } from './credit-lists'

// Credits of a customer, of all kinds. Amounts are in ten thousand yuan.

const stamped = { stamp: true }

/** Credit that a department has granted the customer, and how much of it is used. */
export interface DepartmentCreditRow {
  dName?: string
  depId: Id
  quotaTypeDesc?: string
  /** The permanent credit line, and the temporary one on top of it. */
  applyCreditMoney?: number | string
  temporaryCreditMoney?: number | string
  totalUseMoney?: number | string
  creditOccupyMoney?: number | string
  sxUseMoney?: number | string
  yfUserMoney?: number | string
  /** Users of grade 0 to 2 may open the row only if this is "1". */
  authType?: Code
}

/** `list` has the rows of one `searchType`; the counts and sums are for both. */
export interface DepartmentCredits extends PagedAnswer<DepartmentCreditRow> {
  normalCreditCount?: number
  normalCreditMoney?: number | string
  auditCreditCount?: number
  auditCreditMoney?: number | string
}

/** `searchType`: "1" credits in force, "2" applications still to be decided. `cName` is the customer's name. */
export const getCustomerCreditManualListNew = (query: { searchType: string; grade?: Code; cName?: string }) =>
  pageOf<DepartmentCreditRow, DepartmentCredits>(
    http.get('api/crm/customer/getCustomerCreditManualListNew', { ...query }, { ...stamped, needs: 'cName' }),
  )

/** All credits that the customer was ever granted. */
export const getViewHistoryCredit = (customerId: Id) =>
  listOf<CreditRow>(
    http.get('api/crm/customer/getViewHistoryCredit', { customerId }, { ...stamped, needs: 'customerId' }),
  )

/** Credit from a bank, secured by goods in supervised warehouses. */
export interface FinanceCreditRow {
  reqId: Id
  statusDesc?: string
  applyMoney?: number | string
  approvedMoney?: number | string
  businessup?: string
  depName?: string
  cooperateDepName?: string
  /** Name of one bank, and the number of banks. */
  cooperateBankName?: string
  bankCount?: number
  cooperationMode?: Code
  /** Name of one warehouse, and the number of warehouses. */
  warehouseName?: string
  warehouseCount?: number
  creditCode?: string
  /** Above 0 if the credit has a guarantee. */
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
  /** Prepayment: for the customer itself, and for companies that it appoints. */
  | 'applyPrepaidMainMoney'
  | 'applyPrepaidAppointMoney'
  | 'applyStorageMoney'
  | 'applyFreightMoney'
  | 'applyPledgeStorageMoney'
  /** Open account: for the customer itself, and for companies that it appoints. */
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
  /** 1 if prepayment and open account share one quota. */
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
