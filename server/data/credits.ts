import type { CreditRow } from '@/api/credit-lists'
import type { LogisticsCreditRow } from '@/api/logistics-credit'
import { statusName, wayOf } from './credit-ways'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { DepartmentRow } from './organisation'
import type { Person } from './people'

/** What lists are filtered by, besides what they show. */
interface Filed {
  id: number
  createBy: number
  /** Who has decided about it. */
  auditors: number[]
  depId: number
  creditType: string
  creditStatus: number
  useStatus: string
  createDate: string
}
export interface Credit extends Omit<CreditRow, 'id' | 'creditList' | 'riskCtrlLevel'>, Filed {
  creditList: { customerId: number; customerName: string }[]
  applyMoney: number
  riskCtrlLevel: string
  adviceMoney?: number
  /** The state that a decision must be about. */
  updateDate: string
  /** The step at which its main contract is reviewed; 0 without a review. */
  mainContractStatus: number
  /** The step that sent it back and takes it straight again. */
  returnTo?: number
}
export type LogisticsCredit = LogisticsCreditRow & Filed

/** Each state shows somewhere, and every account has something to decide. */
const states = [10, 3, 10, 2, 4, 10, 6, 1, 12, 17, 10, 5, 13, 18, 10, 14, 11, 10, 16, 19, 10, 15]

const logisticsStates: [creditStatus: number, creditStatusName: string][] = [
  [10, '已生效'],
  [4, '物流部审核'],
  [10, '已生效'],
  [77, '风控中'],
]

/** The managers whose credits these are, in turn, with those above them as auditors. */
function filed(index: number, people: Person[], departments: DepartmentRow[], creditStatus: number) {
  const managers = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  const owner = index % 3 ? managers[index % managers.length]! : people[0]!
  const auditors = people
    .filter(({ role }) => role === 'boss' || role === 'risk' || role === 'leader')
    .filter((_, place) => (index + place) % 3)
  return {
    createBy: owner.id,
    auditors: creditStatus === 1 ? [] : auditors.map(({ id }) => id),
    depId: owner.sysDep!.id as number,
    depName: departments.find(({ id }) => id === owner.sysDep!.id)!.depName,
    creditType: `${(index % 3) + 1}`,
    creditStatus,
    useStatus: creditStatus === 12 ? '3' : '1',
    createDate: daysAgo(index * 6 + 1),
  }
}

const code = (letters: string, id: number, createDate: string) =>
  `${letters}${createDate.slice(0, 10).replace(/-/g, '')}${String(id).slice(-3)}`

/** The latest stand first. */
export function createCredits(
  people: Person[],
  customers: Customer[],
  departments: DepartmentRow[],
): Credit[] {
  return Array.from({ length: 48 }, (_, index) => {
    const short = index >= 40
    const riskCtrlLevel = short ? ['3', '4', '6'][index % 3]! : `${(index % 2) + 1}`
    const creditStatus = short ? wayOf({ riskCtrlLevel })[0]!.status : states[index % states.length]!
    const record = filed(index, people, departments, creditStatus)
    const applyMoney = [3000, 800, 1500, 1200.5, 12000, 650][index % 6]!
    const inForce = creditStatus === 10
    const count = index % 8 === 4 ? 2 : 1
    return {
      ...record,
      id: 3001 + index,
      creditCode: code('SX', 3001 + index, record.createDate),
      creditStatusName: statusName({ riskCtrlLevel, creditStatus }),
      updateDate: record.createDate,
      hasGuarantee: index % 3 === 0 ? '1' : '0',
      hasTemporary: inForce && index % 4 === 0,
      creditList: Array.from({ length: count }, (__, place) => {
        const { id: customerId, customerName } = customers[(index + place) % customers.length]!
        return { customerId, customerName }
      }),
      applyMoney,
      approveMoney: inForce ? applyMoney * 0.8 : undefined,
      usedMoney: inForce ? Math.round(applyMoney * 43.21) / 100 : undefined,
      expiryDate: inForce ? daysAgo(index * 6 - 364).slice(0, 10) : undefined,
      quotaType: index % 3,
      mainContractStatus: inForce && index % 7 === 2 ? 20 : 0,
      riskCtrlLevel,
    }
  })
}

export function createLogisticsCredits(
  people: Person[],
  customers: Customer[],
  departments: DepartmentRow[],
): LogisticsCredit[] {
  const keepers = customers.filter(({ classifyFirst }) => classifyFirst === '03')
  return Array.from({ length: 17 }, (_, index) => {
    const state = logisticsStates[index % logisticsStates.length]!
    const record = filed(index, people, departments, state[0])
    const inForce = state[0] === 10
    const applyMoney = [2600, 900, 4800][index % 3]!
    const applyWeight = [1.2, 0.45, 2][index % 3]!
    const { customerName } = keepers[index % keepers.length]!
    return {
      ...record,
      id: 3501 + index,
      creditCode: code('WL', 3501 + index, record.createDate),
      creditStatusName: state[1],
      hasGuarantee: index % 4 === 1 ? '1' : '0',
      customerName,
      applyMoney,
      applyWeight,
      approveMoney: inForce ? applyMoney : undefined,
      approveWeight: inForce ? applyWeight : undefined,
      ...(index % 6 === 2 && { temporaryStatus: 0, temporaryMoney: 300, temporaryWeight: 0.1 }),
      expiryDate: inForce ? daysAgo(index * 6 - 364) : undefined,
      variety: ['热轧卷板', '螺纹钢', '废钢'][index % 3],
      warehouse: `${customerName.slice(0, 4)}${(index % 3) + 1}号库`,
      riskCtrlLevel: ['0', '6', '1', '2'][index % 4],
    }
  })
}
