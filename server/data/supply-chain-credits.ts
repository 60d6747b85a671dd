import type { SupplyChainCreditRow } from '@/api/customer-credits'
import { ownerOf } from './credits'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import type { Person } from './people'

export interface SupplyChainCredit extends SupplyChainCreditRow {
  id: number
  customerId: number
  customerName: string
  createDate: string
}

/** Credits along a customer's whole supply chain: in advance, in stock and on open account; the latest stand first. */
export function createSupplyChainCredits(people: Person[], customers: Customer[]): SupplyChainCredit[] {
  const buyers = customers.filter((customer) => customer.trade && customer.id % 2)
  return Array.from({ length: 40 }, (_, index) => {
    const id = 41_001 + index
    // The first one has more of them than a page holds.
    const customer = index % 3 ? buyers[0]! : buyers[(index / 3) % buyers.length]!
    const createDate = daysAgo(index * 8 + 3)
    const isPassed = index % 4 !== 1
    const parts = {
      applyPrepaidMainMoney: [300, 0, 120.5][index % 3],
      applyPrepaidAppointMoney: index % 2 ? 80 : undefined,
      applyStorageMoney: [200, 80, 0][index % 3],
      applyFreightMoney: index % 5 ? undefined : 30,
      applyPledgeStorageMoney: index % 4 ? undefined : 60,
      applySellMainMoney: [500, 260, 0][index % 3],
      applySellAppointMoney: index % 6 ? undefined : 45.25,
    }
    const applyTotalMoney = Object.values(parts).reduce<number>((total, money) => total + (money ?? 0), 0)
    return {
      ...parts,
      id,
      reqCode: codeOf('GYL', id, createDate),
      customerId: customer.id,
      customerName: customer.customerName,
      createDate,
      updateDate: daysAgo(index * 8 + 1, 15),
      depName: ownerOf(people, index).sysDep!.depName,
      cooperateDepName: index % 3 ? '仓储监管部' : undefined,
      applyTotalMoney,
      applyValidDate: daysAgo(index * 8 - 365),
      approveTotalMoney: isPassed ? applyTotalMoney : undefined,
      approveValidDate: isPassed ? daysAgo(index * 8 - 360) : undefined,
      applyIsPublic: index % 2,
      riskLevelName: index % 2 ? '二级风控' : '一级风控',
      statusName: isPassed ? '已生效' : '一级责任人审核',
    }
  })
}
