import { http, listOf, pageOf } from '@/common/http'
import type { Code, Id, OperationResult, PagedAnswer, PageQuery } from '@/common/types'
import type { ApprovalLogEntry } from './user'

/* Quota pool: a quota that the customers of a division share. Amounts are in ten thousand yuan. */

export interface PoolAmounts {
  total?: Code
  occupancyQuota?: Code
  lockQuota?: Code
  available?: Code
}

/** A customer's part of the pool. */
export interface PooledCustomer extends PoolAmounts {
  customerId: Id
  customerName?: string
}

/** A page of customers, and the totals of the pool. */
export async function getQuotaPool(query: { orgId: Id; customerName: string } & PageQuery) {
  const { page, ...pool } = await http.post<PoolAmounts & { page?: PagedAnswer<PooledCustomer> }>(
    'api/crm/quotaPool/getQuotaPoolDeatail',
    { ...query },
    { stamp: true, needs: 'orgId' },
  )
  return { ...(await pageOf<PooledCustomer>(Promise.resolve(page ?? null))), pool }
}

/** A customer in a pool. */
export interface PoolShare {
  orgId: Id
  customerId: Id
}

/** A record that has changed a customer's quota, or will change it. */
export interface QuotaMove {
  /** "新增授信", "调增授信", "调减授信" or another text. */
  businessType?: string
  /** Contains "HS" for orders that return quota to the pool, "SX" for credits. */
  businessCode?: string
  businessId?: Id
  businessQuota?: Code
  creditStatusName?: string
}

export const getQuotaMoves = (query: PoolShare & PageQuery) =>
  pageOf<QuotaMove>(
    http.post('api/crm/quotaPool/findPageDetail', { ...query }, { stamp: true, needs: 'customerId' }),
  )

/** A customer's part of the pool, for pages that aren't opened from the pool. Without `occupancyQuota`. */
export async function getEffectiveQuota(share: PoolShare): Promise<PoolAmounts> {
  const answer = await http.post<{
    total?: Code
    available?: Code
    getLockingProQuotaPool?: { businessQuota?: Code }
  } | null>('api/crm/quotaPool/getffectProQuotaPool', { ...share }, { stamp: true, needs: 'customerId' })
  if (!answer) return {}
  const { total, available, getLockingProQuotaPool } = answer
  return { total, available, lockQuota: getLockingProQuotaPool?.businessQuota ?? 0 }
}

/* Orders that return quota to the pool (额度回收) */

export interface QuotaRecycleRecord {
  id: Id
  status: Code
  customerId?: Id
  customerName?: string
  remarks?: string
}

export interface QuotaRecycle extends QuotaRecycleRecord {
  code?: string
  quota?: Code
  statusName?: string
  updateDate?: string
}

/**
 * The server uses different field names for an order: those of a credit, or those of the ledger. The first one that
 * is set counts.
 */
const names = {
  code: ['recycleCode', 'businessCode', 'creditCode'],
  quota: ['recycleQuota', 'businessQuota', 'approveMoney'],
  statusName: ['statusName', 'creditStatusName'],
}

export async function getQuotaRecycle(id: Id): Promise<QuotaRecycle | null> {
  const answer = await http.post<{ proQuotaRecycle?: QuotaRecycleRecord; updateDate?: string } | null>(
    'api/crm/quotaPool/getProQuotaPoolByQuotaRecycle',
    { id },
    { stamp: true },
  )
  if (!answer?.proQuotaRecycle) return null
  const { proQuotaRecycle, ...around } = answer
  const order: QuotaRecycleRecord & Record<string, unknown> = { ...around, ...proQuotaRecycle }
  const firstSet = (field: keyof typeof names) =>
    names[field].map((name) => order[name] as string | undefined).find((value) => value !== undefined)
  return {
    ...order,
    code: firstSet('code'),
    quota: firstSet('quota'),
    statusName: firstSet('statusName'),
    updateDate: answer.updateDate,
  }
}

/** Returns true if the user may decide about the order now. */
export const mayAuditQuotaRecycle = async (id: Id): Promise<boolean> => {
  const { data } = await http.post<{ data?: Code }>('api/crm/quotaPool/check', { id }, { stamp: true })
  return String(data) === '1'
}

export const getQuotaRecycleLog = (bussId: Id) =>
  listOf<ApprovalLogEntry>(
    http.post(
      'api/crm/user/getLogDetialByProquotaList',
      { bussId, operateType: 'TYPE_CREDIT' },
      { stamp: true, needs: 'bussId' },
    ),
  )

/** Status of the division's step. Decisions at this step send `source: 'office'`. */
const OFFICE_STEP = 10

export const auditQuotaRecycle = (
  { id, status, updateDate }: QuotaRecycle,
  { opens, remarks }: { opens: Code; remarks: string },
) =>
  http.post<OperationResult>(
    'api/crm/quotaPool/doQuotaRecycleApproval',
    {
      id,
      opens,
      remarks,
      updateDate: updateDate ?? new Date(),
      source: Number(status) === OFFICE_STEP ? 'office' : '',
    },
    { stamp: true },
  )
