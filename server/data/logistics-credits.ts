import type { LogisticsCreditRow } from '@/api/logistics-credit'
import { ownerOf } from './credits'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { leadersOf, type Person } from './people'
import type { Warehouse } from './warehouses'
import { moveTo, step, type Kept, type Way } from './ways'

export interface LogisticsCredit extends Kept<LogisticsCreditRow> {
  createDate: string
  customerId: number
  customerName: string
  applyMoney: number
  creditType: string
  creditStatus: number
  useStatus: string
  depId: number
  companyLeader?: number
}

const steps = [
  step<LogisticsCredit>(3, '一级部门责任人审核', 'companyLeader', 'person-liable-auditing'),
  step<LogisticsCredit>(4, '物流部审核', undefined, 'logistics-department-auditing'),
  step<LogisticsCredit>(5, '物流部经理审核', undefined, 'logistics-department-manager-auditing'),
  step<LogisticsCredit>(14, '风控小组长审核', undefined, 'first-risk-leader-auditing'),
  step<LogisticsCredit>(17, '总经理审核', undefined, 'logistics-general-manager-auditing'),
]

export const logisticsCreditWay: Way<LogisticsCredit> = {
  busiType: 'pro_credit_logistics_info',
  busiName: '物流授信',
  steps: () => steps,
  ends: { 1: '草稿', 6: '已驳回', 10: '已生效', 11: '已拒绝', 12: '已失效', 77: '风控中' },
  passed: 10,
  refused: 11,
  statusOf: ({ creditStatus }) => creditStatus,
  setStatus: (credit, creditStatus, creditStatusName) =>
    Object.assign(credit, { creditStatus, creditStatusName }),
  message: ({ customerId, customerName, applyWeight }) => ({
    customerId,
    content: `${customerName}，库存额度 ${applyWeight} 万吨。`,
  }),
}

const states = [10, 4, 10, 77, 3, 10, 5, 14]

/** Credits for goods in the warehouses of storage companies; the latest stand first. */
export function createLogisticsCredits(
  people: Person[],
  customers: Customer[],
  warehouses: Warehouse[],
): LogisticsCredit[] {
  return Array.from({ length: 17 }, (_, index) => {
    const id = 3501 + index
    const owner = ownerOf(people, index)
    const { customerId, warehouseName } = warehouses[(index * 2) % warehouses.length]!
    const { customerName } = customers.find((each) => each.id === customerId)!
    const creditStatus = states[index % states.length]!
    const inForce = creditStatus === 10
    const createDate = daysAgo(index * 6 + 1)
    const applyMoney = [2600, 900, 4800][index % 3]!
    const applyWeight = [1.2, 0.45, 2][index % 3]!
    const credit: LogisticsCredit = {
      id,
      creditCode: codeOf('WL', id, createDate),
      creditType: `${(index % 3) + 1}`,
      creditStatus,
      useStatus: '1',
      riskCtrlLevel: ['0', '6', '1', '2'][index % 4],
      createBy: { id: owner.id, userName: owner.userName },
      createDate,
      updateDate: createDate,
      depId: owner.sysDep!.id as number,
      depName: owner.sysDep!.depName,
      companyLeader: leadersOf(people, owner).companyLeader,
      customerId,
      customerName,
      warehouse: warehouseName,
      variety: ['热轧卷板', '螺纹钢', '废钢'][index % 3],
      hasGuarantee: index % 4 === 1 ? '1' : '0',
      applyMoney,
      applyWeight,
      approveMoney: inForce ? applyMoney : undefined,
      approveWeight: inForce ? applyWeight : undefined,
      ...(index % 6 === 2 && { temporaryStatus: 0, temporaryMoney: 300, temporaryWeight: 0.1 }),
      expiryDate: inForce ? daysAgo(index * 6 - 364) : undefined,
    }
    return moveTo(logisticsCreditWay, credit, creditStatus)
  })
}
