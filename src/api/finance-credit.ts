import { http, listOf, pageOf, recordOf, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'
import type { CustomerEvidence, HeldMeeting } from './credit'
import type { AttachFile } from './file'
import type { ApprovalLogEntry } from './user'

/* Finance credit: a bank's credit, secured by goods in supervised warehouses. Amounts are in ten thousand yuan. */

type Amount = number | string

export interface FinanceCreditGuarantee extends CustomerEvidence {
  /** 4: a company, 5: a person. */
  creditVariety?: Code
  customerId?: Id
  customerName?: string
  guaranteeMoney?: Amount
  guaranteeExpiryDate?: string
  guaranteeRemarks?: string
  attachFileList?: AttachFile[]
  attachFileList1?: AttachFile[]
}

/** A customer of an application. */
export interface FinanceCreditCustomer extends CustomerEvidence {
  id: Id
  cstmrId?: Id
  customerName?: string
  /** Number of credits that the customer has already. */
  creditCount?: number
  cstmrLevel?: string
  grade?: string
  applyMoney?: Amount
  approvedMoney?: Amount
  status?: Code
  statusDesc?: string
  goodsList?: { materialCategoriesName?: string; isCredit?: Code }[]
  categoryNames?: string
  serivceRate?: Amount
  hasGuarantee?: Code
  /** Decision of the customer department: 1 admitted, 0 not admitted, empty if not decided yet. */
  admit?: Code
  admitOpinion?: string
  /** If set, the page shows the customer's files unfolded at first. */
  customerType?: Code
  /** If set, the page shows the customer's guarantees folded at first. */
  orgType?: boolean
  attachFileList?: AttachFile[]
  guaList?: FinanceCreditGuarantee[]
  shortCooperateBankName?: string
  cooperationMode?: Code
  /** Amount applied for at the bank. */
  backMoney?: Amount
}

export interface FinanceCreditBank {
  id: Id
  bankName?: string
  cooperationMode?: Code
  serivceRate?: Amount
  applyMoney?: Amount
  approvedMoney?: Amount
  financingRatio?: Amount
  closingLine?: Amount
  warningLine?: Amount
  customerName?: string
  creditCount?: number
  grade?: string
  /** Total that the customer has applied for, at all banks. */
  creditMoney?: Amount
  admitOpinion?: string
}

export interface FinanceCreditWarehouse {
  warehouseId: Id
  warehouseName?: string
  countCredit?: Code
  warehouseType?: string
  bzType?: string
  customerName?: string
  bigArea?: string
  warehouseInfoId?: Id
  warehouseInfoCode?: string
}

/** An application with its customers, banks, warehouses and approval. */
export interface FinanceCreditApplication {
  id: Id
  reqCode?: string
  status?: Code
  statusDesc?: string
  /** Id of the user who has to act next. */
  operateId?: Id
  /** Sent along with a decision, which the server refuses if the application has changed since. */
  updateDate?: string
  /** 0 until the application is sent back. Until then, customers and amounts that were refused can't be changed. */
  reject?: Code
  createBy?: { userName?: string }
  companyName?: string
  depName?: string
  depTrusteeName?: string
  depTrusteeMobile?: string
  businessup?: string
  cooperateDepName?: string
  cooperateDepTrusteeName?: string
  cooperateDepTrusteeMobile?: string
  riskLevel?: Code
  applyCstmrTotal?: number
  approveCstmrTotal?: number
  creditList?: FinanceCreditCustomer[]
  warehouseList?: FinanceCreditWarehouse[]
  warehouseCreditCount?: number
  bankList?: FinanceCreditBank[]
  riskAnalysis?: string
  investReportList?: { id: Id; customerName?: string; reportCode?: string }[]
  attacheFileList1?: AttachFile[]
  attacheFileList2?: AttachFile[]
  attacheFileList?: AttachFile[]
  isAllNoGuarantee?: boolean
  /** Only in supply-chain credits. */
  applyTotalMoney?: Amount
  approveTotalMoney?: Amount
  riskLevelName?: string
  proRiskMeetingOnline?: HeldMeeting & { node?: Code; createBy?: { userName?: string } }
  riskMeetingOnlineRecords?: { participantName?: string; result?: string; decorateContent?: string }[]
  riskMeetingAttachFileList?: AttachFile[]
  logList?: ApprovalLogEntry[]
  processList?: { status: Code; statusText?: string; userName?: string }[]
}

const post = <Answer>(operation: string, fields: Fields, needs?: string) =>
  http.post<Answer>(`api/crm/logisticsFinanceCredit/${operation}`, fields, { stamp: true, needs })

export const getFinanceDetail = (id: Id) => post<FinanceCreditApplication | null>('getFinanceDetail', { id })

/** Steps that an application can be sent back to. */
export const getFinanceProcessList = ({ id, status }: FinanceCreditApplication) =>
  listOf<{ status: Code; logisticsFinanceCreditName?: string }>(post('getProcessList', { id, status }))

/** Customers that wait for admission; with `granted` those that a bank has granted credit. */
export const getFinanceCustomers = (reqId: Id, granted = false) =>
  listOf<FinanceCreditCustomer>(
    post('getCreditList', { reqId, ...(granted && { admit: 1, approvedMoney: 0 }) }, 'reqId'),
  )

/** `sign`: "1" several customers at one bank, "2" one customer at several banks. */
export const getCreditOrBankList = async (id: Id) =>
  (await post<{
    sign?: Code
    creditList?: FinanceCreditCustomer[]
    bankList?: FinanceCreditBank[]
  } | null>('getCreditOrBankList', { id })) ?? {}

/** The server returns "ok" as `msg`, or the reason for a refusal. */
export const financeAudit = async (fields: Fields): Promise<OperationResult> => {
  const { msg } = await recordOf(post<{ msg?: string }>('financeAudit', fields))
  return { success: msg === 'ok', msg }
}

/** An application in a list, with the name of one customer, bank and warehouse, and the number of each. */
export interface FinanceCreditListRow {
  id: Id
  reqCode?: string
  applyCstmrName?: string
  applyCstmrTotal?: number
  applyMoney?: Amount
  approveMoney?: Amount
  businessup?: string
  depName?: string
  bankName?: string
  bankCount?: number
  warehouseName?: string
  warehouseCount?: number
  statusDesc?: string
}

/** `tab`: "1" applications that risk control has finished with, "" those under way. */
export const getFinanceCreditPage = (query: { tab: string } & PageQuery) =>
  pageOf<FinanceCreditListRow>(post('getLgFinancetCreditList', { ...query }))

/** Totals of a division, a warehouse, a bank or a mode of cooperation. */
export interface FinanceStatisticsRow {
  officeId?: Id
  officeName?: string
  warehouseId?: Id
  warehouseName?: string
  bankerId?: Id
  /** The bank's name. */
  customerName?: string
  cooperationMode?: Code
  applyMoneyMobile?: Amount
  approveMoneyMobile?: Amount
  bankapplyMoneyMobile?: Amount
  bankapproveMoneyMobile?: Amount
}

/** `mobileType`: 0 by division, 1 by warehouse, 2 by bank, 3 by mode of cooperation. */
export const getFinanceStatistics = async (mobileType: number) =>
  (
    await pageOf<FinanceStatisticsRow>(
      post('getStatisticsList', { mobileType, orderBy: 'sumApplyMoneyDesc' }),
    )
  ).list

/** Filter for the customers of all applications. */
export interface FinanceCustomerFilter {
  officeId: Id
  companyId: Id
  depId: Id
  customerType: Code
  customerName: string
  warehouseId: Id
  bankerId: Id
  cooperationMode: Code
  status: Code
  reqId: Id
}

/** A customer of an application, with its bank and its warehouse. */
export interface FinanceCustomerRow {
  reqId: Id
  reqCode?: string
  statusDesc?: string
  customerName?: string
  businessup?: string
  applyMoney?: Amount
  approvedMoney?: Amount
  warehouseName?: string
  cooperateBankName?: string
  bankApplyMoney?: Amount
  bankApprovedMoney?: Amount
  cooperationMode?: Code
  admit?: Code
  depName?: string
  cooperateDepName?: string
}

/** A page of customers. `applyMoney` and `approvedMoney` are the totals of all pages. */
export interface FinanceCustomerPage extends PagedAnswer<FinanceCustomerRow> {
  applyMoney?: Amount
  approvedMoney?: Amount
}

export async function findFinanceCustomers(query: FinanceCustomerFilter & PageQuery) {
  const answer = await post<
    { page?: PagedAnswer<FinanceCustomerRow> } & Pick<FinanceCustomerPage, 'applyMoney'>
  >('findDetailList', { ...query, depType: 3, orderBy: 'applyMoneyDesc' })
  const { page, ...sums } = answer ?? {}
  return { ...sums, ...page, list: page?.list ?? [] } as FinanceCustomerPage
}

/** Banks and warehouses for the filter. */
export const getFinanceOptions = () =>
  post<{
    banks?: { id: Id; customerName?: string }[]
    warehouses?: { id: Id; warehouseName?: string }[]
  } | null>('getQueryParam', {})
