import { page, type NoExtras, versionOf } from '@/host/pages'
import type { Code, Id } from '@/common/types'

const detail = (id?: string) =>
  page<{ bussId: Id; curIdx?: number }, { refreshStatus: object }>(
    'logistics-finance/logistics-finance-detail',
    { id, key: ['bussId'], fresh: !!id },
  )
/** `curIdx` is the tab to begin with; who names one opens a `fresh` window, since an open one keeps the tab that it shows. */
export const logisticsFinanceDetail = detail()
/** The same for the room of a risk meeting, which keeps an application's materials in a window of their own. */
export const financeRiskInfo = detail('logistics-finance-detail-riskinfo')
/** What is financed, by units. */
export const financeCollectList = page<NoExtras, { refreshList: object }>(
  'logistics-finance/finance-collect-list',
)

/** Whose financed customers are wanted. */
interface Scope {
  officeId?: Id
  officeName?: string
  warehouseId?: Id
  warehouseName?: string
  bankerId?: Id
  bankerName?: string
  cooperationMode?: Code
  reqId?: Id
}
/** The customers behind a sum. */
export const financeList = page<Scope>('logistics-finance/finance-list')
/** The same table on its side. It goes on from the filter and the rows that it had upright. */
export const financeListH = page<Scope & { financePage?: object }>('logistics-finance/finance-list-h', {
  file: 'logistics-finance/finance-list',
  landscape: true,
  fresh: true,
})

/** A page that decides about an application; once that has changed, it opens anew. */
const decision = (name: string, file?: string, setting?: string) =>
  page<{ detail: object }>(`logistics-finance/${name}`, {
    file: file && `logistics-finance/${file}`,
    setting,
    key: ({ detail }) => versionOf(detail),
  })
export const financeCommonAudit = decision('finance-common-audit')
export const liableAudit = decision('liable-audit')
export const liableAuditNew = decision('liable-audit-new', 'liable-audit', 'new')
/** The customer department admits customers or turns them down. */
export const customerDepartmentOpinion = decision('customer-department-opinion')
/** The capital department says how much each customer, or each bank, gets. */
export const capitalDepartmentOpinion = decision('capital-department-opinion')
