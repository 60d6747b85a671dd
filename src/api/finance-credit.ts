import { http, listOf, pageOf, recordOf, type Fields } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'
import type { CustomerEvidence, HeldMeeting } from './credit'
import type { AttachFile } from './file'
import type { ApprovalLogEntry } from './user'

/* Credit from banks for goods in supervised warehouses. Amounts are in ten thousand yuan. */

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
  /** Credits that the customer has already. */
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
  /** The customer department's admission: 1 agreed, 0 not, empty without one. */
  admit?: Code
  admitOpinion?: string
  /** Said of those whose materials stand open at first. */
  customerType?: Code
  /** Said of those whose guarantees are folded at first. */
  orgType?: boolean
  attachFileList?: AttachFile[]
  guaList?: FinanceCreditGuarantee[]
  shortCooperateBankName?: string
  cooperationMode?: Code
  /** What was applied for at the bank. */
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
  /** What the customer has applied for at all banks. */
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

/** An application with all that belongs to it. */
export interface FinanceCreditApplication {
  id: Id
  reqCode?: string
  status?: Code
  statusDesc?: string
  /** Who has to act next. */
  operateId?: Id
  /** The state that a decision is about. */
  updateDate?: string
  /** While it is 0, rows that were turned down stay so. */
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
  /** Supply-chain credits say these themselves. */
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

/** The steps that an application can go back to. */
export const getFinanceProcessList = ({ id, status }: FinanceCreditApplication) =>
  listOf<{ status: Code; logisticsFinanceCreditName?: string }>(post('getProcessList', { id, status }))

/** The customers that await their admission, or with `granted` those whom the bank has granted something. */
export const getFinanceCustomers = (reqId: Id, granted = false) =>
  listOf<FinanceCreditCustomer>(
    post('getCreditList', { reqId, ...(granted && { admit: 1, approvedMoney: 0 }) }, 'reqId'),
  )

/** `sign` "1": several customers at one bank; "2": one customer at several banks. */
export const getCreditOrBankList = async (id: Id) =>
  (await post<{
    sign?: Code
    creditList?: FinanceCreditCustomer[]
    bankList?: FinanceCreditBank[]
  } | null>('getCreditOrBankList', { id })) ?? {}

/** Answers "ok", or why not. */
export const financeAudit = async (fields: Fields): Promise<OperationResult> => {
  const { msg } = await recordOf(post<{ msg?: string }>('financeAudit', fields))
  return { success: msg === 'ok', msg }
}

/** An application in a list, with one of its customers, banks and warehouses, and how many there are of each. */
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

/** `tab` "1" asks for those that risk control has finished with, an empty one for those under way. */
export const getFinanceCreditPage = (query: { tab: string } & PageQuery) =>
  pageOf<FinanceCreditListRow>(post('getLgFinancetCreditList', { ...query }))

/** What the credits of a division, a warehouse, a bank or a mode come to. */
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

/** `mobileType` 0: by divisions, 1: by warehouses, 2: by banks, 3: by modes. */
export const getFinanceStatistics = async (mobileType: number) =>
  (
    await pageOf<FinanceStatisticsRow>(
      post('getStatisticsList', { mobileType, orderBy: 'sumApplyMoneyDesc' }),
    )
  ).list

/** What the customers of all applications are narrowed by. */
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

/** The amounts are those of all rows. */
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

/** The banks and warehouses that credits belong to. */
export const getFinanceOptions = () =>
  post<{
    banks?: { id: Id; customerName?: string }[]
    warehouses?: { id: Id; warehouseName?: string }[]
  } | null>('getQueryParam', {})
