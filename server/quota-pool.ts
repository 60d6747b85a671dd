/*
 * Works out how much quota the customers of a division use and have left, and handles the orders
 * that take quota back. No balance is kept: `customersOf` adds up credits and recycled orders for
 * each request, and both the pool's overview and the answer for one customer rest on it. `movesOf`
 * lists the same two sources entry by entry. An order counts against the total once its status is
 * `RECYCLED`.
 */
import type { PooledCustomer, QuotaMove } from '@/api/quota-pool'
import { same } from '@/common/types'
import type { Credit } from './data/credits'
import { quotaRecycleWorkflow, RECYCLED, type QuotaRecycle } from './data/quota-recycles'
import { mayDecide } from './data/workflows'
import { decide } from './decide'
import { byId, has, paged, refuse, select, type Ask, type Operations } from './operation'

/* Credits of a customer use the quota pool of its division. Lowered credits (type 3) return a part of the quota. */

const types: Record<string, string> = { 1: '新增授信', 2: '调增授信', 3: '调减授信' }
const LOWERED = '3'
/**
 * Before an amount is approved, the requested one counts. An approved 0 stays 0, as `??` replaces
 * only null and undefined.
 */
const quotaOf = ({ creditType, quotaPool, approveMoney, applyMoney }: Credit) =>
  Number(creditType === LOWERED ? quotaPool : (approveMoney ?? applyMoney))
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

const ofDivision = <Row extends { officeId: number }>(rows: Row[], orgId?: string) =>
  rows.filter(({ officeId }) => same(officeId, orgId))

function customersOf({ data, fields: { orgId } }: Ask): PooledCustomer[] {
  // Credits in these states use no quota at all. All others count below as either done or locked.
  const credits = ofDivision(data.credits, orgId).filter(
    ({ creditStatus }) => ![1, 6, 11].includes(creditStatus),
  )
  // Gives one entry per customer and leaves out those who have only lowered credits. Each credit
  // needs at least one entry in `creditList`.
  const names = new Map(
    credits
      .filter(({ creditType }) => creditType !== LOWERED)
      .map(({ customerId, creditList }) => [customerId, creditList[0]!.customerName]),
  )
  return [...names].map(([customerId, customerName]) => {
    const quota = (fits: (credit: Credit) => boolean) =>
      sum(credits.filter((credit) => credit.customerId === customerId && fits(credit)).map(quotaOf))
    const isDone = ({ creditStatus }: Credit) => [9, 10, 12].includes(creditStatus)
    const raised = quota((credit) => credit.creditType !== LOWERED && isDone(credit))
    const lowered = quota((credit) => credit.creditType === LOWERED && isDone(credit))
    // Lowered credits may exceed the raised ones; the used quota then stops at 0.
    const occupancyQuota = Math.max(0, raised - lowered)
    const lockQuota = quota((credit) => credit.creditType !== LOWERED && !isDone(credit))
    const givenBack = ofDivision(data.quotaRecycles, orgId).filter(
      (order) => order.customerId === customerId && order.status === RECYCLED,
    )
    // Rounds the use up to full thousands and adds 1000. With 2300 occupied, 500 locked and 300
    // recycled this is 3000 + 1000 - 300 = 3700, which leaves 900 available.
    const total =
      Math.ceil((occupancyQuota + lockQuota) / 1000) * 1000 +
      1000 -
      sum(givenBack.map(({ recycleQuota }) => recycleQuota))
    return {
      customerId,
      customerName,
      total,
      occupancyQuota,
      lockQuota,
      available: total - occupancyQuota - lockQuota,
    }
  })
}

function movesOf({ data, fields: { orgId, customerId } }: Ask): QuotaMove[] {
  const own = <Row extends { officeId: number; customerId: number }>(rows: Row[]) =>
    ofDivision(rows, orgId).filter((row) => same(row.customerId, customerId))
  // Orders come before credits. No status is filtered out, so the list can hold entries that don't
  // count in `customersOf`.
  return [
    ...own(data.quotaRecycles).map((order: QuotaRecycle) => ({
      businessType: '额度回收',
      businessCode: order.recycleCode,
      businessId: order.id,
      businessQuota: order.recycleQuota,
      creditStatusName: order.statusName,
    })),
    ...own(data.credits).map((credit) => ({
      businessType: types[credit.creditType],
      businessCode: credit.creditCode,
      businessId: credit.id,
      businessQuota: quotaOf(credit),
      creditStatusName: credit.creditStatusName,
    })),
  ]
}

export const quotaPool: Operations = {
  getQuotaPoolDeatail(ask) {
    const customers = customersOf(ask)
    // Sums cover all customers of the division, whatever name or page is asked for.
    const all = (field: 'total' | 'occupancyQuota' | 'lockQuota' | 'available') =>
      sum(customers.map((customer) => Number(customer[field])))
    return {
      total: all('total'),
      occupancyQuota: all('occupancyQuota'),
      lockQuota: all('lockQuota'),
      available: all('available'),
      page: paged(
        select(customers, ask.fields, { customerName: has(({ customerName }) => customerName) }),
        ask.fields,
      ),
    }
  },
  findPageDetail: (ask) => paged(movesOf(ask), ask.fields),
  getffectProQuotaPool(ask) {
    const customer = customersOf(ask).find(({ customerId }) => same(customerId, ask.fields.customerId))
    return (
      customer && {
        total: customer.total,
        available: customer.available,
        getLockingProQuotaPool: customer.lockQuota ? { businessQuota: customer.lockQuota } : null,
      }
    )
  },

  getProQuotaPoolByQuotaRecycle({ data, fields }) {
    const order = byId(data.quotaRecycles, fields.id)
    return order && { proQuotaRecycle: order, updateDate: order.updateDate }
  },
  check({ data, fields, user }) {
    const order = byId(data.quotaRecycles, fields.id)
    return { data: order && mayDecide(quotaRecycleWorkflow, order, user) ? 1 : 0 }
  },
  doQuotaRecycleApproval(ask) {
    const { id, opens, remarks, source } = ask.fields
    const order = byId(ask.data.quotaRecycles, id)
    // An order in status 10 must be decided from 'office', any other with an empty source. This
    // stops a page opened at an earlier stage from deciding the next one.
    if (source !== (order?.status === 10 ? 'office' : '')) return refuse('该申请已到下一环节，请刷新后再试')
    return decide(ask, quotaRecycleWorkflow, order, opens === '1' ? 'pass' : 'refuse', { opinion: remarks })
  },
}
