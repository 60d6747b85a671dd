import { http, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PageQuery } from '@/common/types'
import type { AttachFile } from './file'
import type { ApprovalLogEntry } from './user'

const stamped = { stamp: true }

/** A request to the logistics department to inspect a supplier. */
export interface InvestApplyRow {
  id: Id
  applyCode?: string
  depName?: string
  createUser?: string
  createDate?: string
  investTypeName?: string
  /** Wanted date of the inspection. */
  investDateReqName?: string
  /** Date of the approval. */
  auditDate?: string
  /** Date of the inspection report. */
  reportDate?: string
  applyStatusName?: string
}

export const findInvestApplications = (query: { customerId: Id } & PageQuery) =>
  pageOf<InvestApplyRow>(
    http.post(
      'api/crm/logistics/proLogisticsInvestApply/list',
      { ...query },
      { ...stamped, needs: 'customerId' },
    ),
  )

/** The request with all its fields. */
export interface InvestApply extends InvestApplyRow {
  customerId?: Id
  customerName?: string
  address?: string
  proContacts?: {
    contactName?: string
    contactPosition?: string
    contactPhone?: string
    contactEmail?: string
  }[]
  /** 10, 20 and 30 wait for a decision. */
  applyStatus?: Code
  cargoKind?: string
  upstreamCustomer?: string
  downstreamCustomer?: string
  businessType?: string
  logisticsRemark?: string
  /** In ten thousand tons. */
  monthlyCooperationVolume?: number | string
  /** In ten thousand yuan. */
  creditMoney?: number | string
  updateDate?: string
}

export interface InvestigationApplication {
  apply: InvestApply
  /** Name of the user who handles it in the logistics department. */
  operateUserName?: string
  /** Id of the user who decides first. */
  logisticsDirector?: Id
  /** New warehouses of the supplier. */
  sysWarehouseList?: {
    warehouseName?: string
    warehouseType?: string
    warehouseGrade?: string
    warehouseStatus?: Code
    provinceName?: string
    cityName?: string
    detailAddress?: string
  }[]
  attachFileList?: AttachFile[]
  logList?: ApprovalLogEntry[]
  updateDate?: string
}

export async function getInvestApplication(id: Id) {
  const found = await http.post<InvestigationApplication | null>(
    'api/crm/logistics/proLogisticsInvestApply/detail',
    { id },
    stamped,
  )
  return found?.apply ? found : null
}

/** `oType`: "1" approves it, "0" sends it back. */
export const auditInvestApplication = (decision: {
  id: Id
  oType: Code
  remarks: string
  updateDate: Date
}) => http.post<OperationResult>('api/crm/logistics/proLogisticsInvestApply/audit', decision, stamped)
