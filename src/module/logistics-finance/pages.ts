import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** `curIdx` is the tab to begin with. */
export const logisticsFinanceDetail = page<{ bussId: Id; curIdx?: number }, { refreshStatus: object }>(
  'logistics-finance/logistics-finance-detail',
  { key: ['bussId'] },
)
/** What is financed, by units. */
export const financeCollectList = page('logistics-finance/finance-collect-list')

/** The customers behind a sum. */
export const financeList = page<{
  officeId?: Id
  warehouseId?: Id
  bankerId?: Id
  cooperationMode?: Code
  reqId?: Id
}>('logistics-finance/finance-list')

/** A page that decides about an application; once that has changed, it opens anew. */
const decision = (name: string, file?: string, setting?: string) =>
  page<{ detail: object }>(`logistics-finance/${name}`, {
    file: file && `logistics-finance/${file}`,
    setting,
    key({ detail }) {
      const { id, updateDate } = detail as { id: Id; updateDate?: string }
      return `${id} ${updateDate}`
    },
  })
export const financeCommonAudit = decision('finance-common-audit')
export const liableAudit = decision('liable-audit')
export const liableAuditNew = decision('liable-audit-new', 'liable-audit', 'new')
/** The customer department admits customers or turns them down. */
export const customerDepartmentOpinion = decision('customer-department-opinion')
/** The capital department says how much each customer, or each bank, gets. */
export const capitalDepartmentOpinion = decision('capital-department-opinion')
