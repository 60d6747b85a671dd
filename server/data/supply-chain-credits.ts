/*
 * Builds forty sample supply-chain credits and defines the workflow by which such credits are
 * approved. The generator picks the buyer, owner and status of a record from its index, and adds
 * its partial amounts up to one total that the request, the customer entry and the approval share.
 * Each record then goes through `moveTo`, which looks up the status name and stores it through the
 * workflow's `setStatus`.
 */
import type { SupplyChainCreditRow } from '@/api/customer-credits'
import { ownerOf } from './credits'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { financedCustomer, riskMeetingOf, setFinanceStatus, type FinancedCredit } from './finance-credits'
import { leadersOf, type Person } from './people'
import { moveTo, step, type Workflow } from './workflows'

export type SupplyChainCredit = FinancedCredit & Omit<SupplyChainCreditRow, keyof FinancedCredit>

/**
 * `decide` moves on by position in this list, not by number, so the order here is the order of
 * approval: a pass at 20 leads to 75, and a pass at 130, the last entry, leads to `passed` (140).
 * A step without a user field is open to everybody who has its privilege.
 */
const steps = [
  step<SupplyChainCredit>(10, '主办部门责任人审核', 'leader'),
  step<SupplyChainCredit>(20, '协办部门责任人审核', 'coLeader'),
  step<SupplyChainCredit>(75, '法务审核', undefined, 'logistics-finance-law-auditing'),
  step<SupplyChainCredit>(80, '客户岗初审', undefined, 'person-threeLevel-liable-confirm'),
  step<SupplyChainCredit>(100, '物流部审核', undefined, 'logistics-finance-auditing'),
  step<SupplyChainCredit>(120, '物流部经理审核', undefined, 'logistics-department-manager-auditing'),
  step<SupplyChainCredit>(130, '总经理审核', 'generalManager'),
]
const setStatus = setFinanceStatus<SupplyChainCredit>(() => steps)

export const supplyChainWorkflow: Workflow<SupplyChainCredit> = {
  busiType: 'pro_credit_chain',
  busiName: '供应链授信',
  steps: () => steps,
  otherStatuses: { 1: '草稿', 6: '已驳回', 140: '已生效', 150: '已拒绝' },
  passed: 140,
  refused: 150,
  statusOf: ({ status }) => status,
  // The call inside reaches the constant `setStatus` above, not this method, because a method's
  // name isn't in scope in its own body.
  setStatus(credit, status, statusName) {
    setStatus(credit, status, statusName)
    credit.statusName = statusName
  },
  message: ({ customerId, customerName, applyTotalMoney }) => ({
    customerId,
    content: `${customerName}申请供应链授信 ${applyTotalMoney} 万元，请您处理。`,
  }),
}

/**
 * Taken by index modulo 14, so the records 1 and 15 both wait at step 10. Ten of the fourteen
 * entries are passed.
 */
const states = [140, 10, 140, 140, 140, 80, 140, 140, 140, 120, 140, 140, 140, 75]

/** Credits for the whole supply chain of a customer: prepayment, stock and open account. Latest first. */
export function createSupplyChainCredits(people: Person[], customers: Customer[]): SupplyChainCredit[] {
  // At least one customer has to match. With an empty list the destructuring of the buyer below
  // throws.
  const buyers = customers.filter((customer) => customer.trade && customer.id % 2)
  const account = (name: string) => people.find(({ loginName }) => loginName === name)!
  const logistics = account('logistics')

  return Array.from({ length: 40 }, (_, index) => {
    const id = 41_001 + index
    // The first buyer has more credits than fit on one page.
    const { id: customerId, customerName } = index % 3 ? buyers[0]! : buyers[(index / 3) % buyers.length]!
    const createDate = daysAgo(index * 8 + 3)
    const owner = ownerOf(people, index)
    const status = states[index % states.length]!
    const isPassed = status === supplyChainWorkflow.passed
    // Kept apart from the credit so that the total sums these amounts and no other number. A
    // missing amount counts as 0: index 1 gives 0 + 80 + 80 + 260 = 420.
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
    const customer = financedCustomer(id * 10, { customerId, customerName }, applyTotalMoney)
    const createBy = { id: owner.id, userName: owner.userName }
    const credit: SupplyChainCredit = {
      ...parts,
      id,
      reqCode: codeOf('GYL', id, createDate),
      status,
      customerId,
      customerName,
      createBy,
      createDate,
      updateDate: daysAgo(index * 8 + 1, 15),
      companyName: owner.company!.companyName,
      depName: owner.sysDep!.depName,
      depTrusteeName: owner.userName,
      depTrusteeMobile: owner.mobile,
      businessup: '岚衡供应链集团有限公司',
      cooperateDepName: index % 3 ? logistics.sysDep!.depName : undefined,
      creditList: [{ ...customer, approvedMoney: isPassed ? applyTotalMoney : undefined }],
      applyCstmrTotal: 1,
      approveCstmrTotal: isPassed ? 1 : undefined,
      isAllNoGuarantee: true,
      riskAnalysis: '下游回款稳定，预付与赊销共用额度，按月核对。',
      applyTotalMoney,
      applyValidDate: daysAgo(index * 8 - 365),
      approveTotalMoney: isPassed ? applyTotalMoney : undefined,
      approveValidDate: isPassed ? daysAgo(index * 8 - 360) : undefined,
      applyIsPublic: index % 2,
      riskLevel: (index % 2) + 1,
      riskLevelName: index % 2 ? '二级风控' : '一级风控',
      ...(isPassed && riskMeetingOf(id, createBy)),
      leader: leadersOf(people, owner).companyLeader,
      coLeader: account('ouyangzhenhua').id,
      generalManager: account('boss').id,
    }
    // The literal has the number of the status but not its name, which is filled in here.
    return moveTo(supplyChainWorkflow, credit, status)
  })
}
