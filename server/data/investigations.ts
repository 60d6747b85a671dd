import type { CreditInvestigationForm } from '@/api/customer-records'
import type { SteelMill } from '@/api/steel'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { writtenBy, type Person } from './people'
import { steelMills } from './steel-mills'

export interface Investigation extends CreditInvestigationForm {
  id: number
  customerId: number
  customerName: string
  investDate: string
  investStatus: number
  investStatusDesc: string
  createDepName?: string
  investigatorMobile: string
  cstmrSteel?: SteelMill
}

/** How the customers' standing was looked into. The latest of a customer stands first. */
export function createInvestigations(people: Person[], customers: Customer[]): Investigation[] {
  const investigators = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  const rows: Investigation[] = []
  for (const { id: customerId, customerName } of [...customers].reverse()) {
    for (let place = 0; place < (customerId % 5 || 1); place++) {
      const id = 15_001 + rows.length
      const investigator = investigators[(customerId + place) % investigators.length]!
      const investDate = daysAgo(18 + (customerId % 20) + place * 170)
      const isWaiting = (customerId + place) % 7 === 5
      rows.push({
        ...writtenBy(investigator),
        id,
        customerId,
        customerName,
        investCode: codeOf('ZX', id, investDate),
        investDate,
        investStatus: isWaiting ? 1 : 3,
        investStatusDesc: isWaiting ? '待复核' : '复核通过',
        investigatorName: investigator.userName,
        investigatorMobile: investigator.mobile,
        cstmrSteel: place ? undefined : steelMills[customerName],
      })
    }
  }
  return rows
}
