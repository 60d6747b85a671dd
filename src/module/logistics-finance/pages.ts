import { page, type NoExtras, stepKey } from '@/host/pages'
import type { Code, Id } from '@/common/types'

const detail = (id?: string) =>
  page<{ bussId: Id; curIdx?: number }, { refreshStatus: object }>(
    'logistics-finance/logistics-finance-detail',
    { id, key: ['bussId'], fresh: !!id },
  )
/**
 * `curIdx` is the tab to show first. Pass `{ fresh: true }` to `openPage` with it: a window that is already open
 * stays on its tab.
 */
export const logisticsFinanceDetail = detail()
/** `logisticsFinanceDetail` for risk-control meetings: it always opens its own window. */
export const financeRiskInfo = detail('logistics-finance-detail-riskinfo')
/** Lists of finance credits, and their totals by unit, warehouse, bank and mode of cooperation. */
export const financeCollectList = page<NoExtras, { refreshList: object }>(
  'logistics-finance/finance-collect-list',
)

/** Initial filter of the list. */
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
/** Customers of finance credits. Opened by a tap on a total. */
export const financeList = page<Scope>('logistics-finance/finance-list')
/** Landscape page of `financeList`. `financePage` has the rows that are already loaded. */
export const financeListH = page<Scope & { financePage?: object }>('logistics-finance/finance-list-h', {
  file: 'logistics-finance/finance-list',
  landscape: true,
  fresh: true,
})

/** Page of an approval step. */
const decision = (name: string, file?: string, setting?: string) =>
  page<{ detail: object }>(`logistics-finance/${name}`, {
    file: file && `logistics-finance/${file}`,
    setting,
    key: ({ detail }) => stepKey(detail, 'status'),
  })
export const financeCommonAudit = decision('finance-common-audit')
export const liableAudit = decision('liable-audit')
export const liableAuditNew = decision('liable-audit-new', 'liable-audit', 'new')
/** The customer department admits or refuses each customer. */
export const customerDepartmentOpinion = decision('customer-department-opinion')
/** The capital department sets the approved amount of each customer or bank. */
export const capitalDepartmentOpinion = decision('capital-department-opinion')
