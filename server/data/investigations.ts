/*
 * Builds sample credit investigations for customers and defines the workflow that reviews them.
 * createInvestigations walks the customers, starts each investigation as a draft through
 * beginInvestigation, adds the findings and then has moveTo bring it to a chosen status. The draft
 * comes first because the leaders stored in it decide which review steps the workflow offers.
 * Status 0 is the draft, 1 and 7 are reviews, while 3, 4 and 5 belong to no step.
 */
import type { CreditInvestigationForm } from '@/api/invest'
import type { SteelMill } from '@/api/steel'
import type { Customer } from './customers'
import { codeOf, daysAgo } from './days'
import { findingsAbout, investTypeOf } from './investigation-findings'
import { leadersOf, writtenBy, type Person } from './people'
import { steelMills } from './steel-mills'
import { moveTo, step, type Stored, type Workflow } from './workflows'

export interface Investigation extends Stored<CreditInvestigationForm> {
  customerId: number
  customerName: string
  createDate: string
  investDate: string
  investStatus: number
  investigatorMobile: string
  /** Division of the author. */
  officeId?: number
  cstmrSteel?: SteelMill
}

const steps = [
  step<Investigation>(0, '待提交', 'createBy', 'submit-to-invest'),
  step<Investigation>(1, '待复核', 'companyLeader', 'review-to-invest'),
  step<Investigation>(7, '待二级责任人复核', 'twoLevelPerson'),
]

export const investigationWorkflow: Workflow<Investigation> = {
  busiType: 'pro_cstmr_invest',
  busiName: '资信调查表',
  // The review at 7 applies only to a form that names a twoLevelPerson. The slice relies on that
  // step being the last in the list.
  steps: ({ twoLevelPerson }) => (twoLevelPerson ? steps : steps.slice(0, 2)),
  otherStatuses: { 3: '复核通过', 4: '已驳回', 5: '审核通过' },
  passed: 3,
  rejected: 4,
  statusOf: ({ investStatus }) => investStatus,
  setStatus: (form, investStatus, investStatusDesc) =>
    Object.assign(form, { investStatus, investStatusDesc }),
  // A draft has status 0, which is falsy, so it yields no message; any other status does.
  message: ({ customerId, customerName, createBy, investStatus }) =>
    investStatus
      ? { customerId, content: `${createBy.userName}考察了${customerName}，请您复核资信调查表。` }
      : undefined,
  sentBack: ({ customerName }) => `${customerName}的资信调查表已驳回，请您修改后重新提交。`,
}

/** Statuses of each customer's latest investigation, in turn. Earlier investigations have passed (3). */
const states = [3, 1, 3, 5, 0, 3, 7, 3, 4]

/** New investigation of a person, as a draft. */
export function beginInvestigation(
  people: Person[],
  writer: Person,
  { id, investDate, createDate }: Pick<Investigation, 'id' | 'investDate' | 'createDate'>,
  { id: customerId, customerName }: Customer,
): Investigation {
  // An absent twoLevelPerson is stored below as '' so that the truthiness test in the workflow's
  // steps fails. String(undefined) alone would give the truthy text 'undefined' and add a review
  // without a reviewer.
  const { companyLeader, twoLevelPerson } = leadersOf(people, writer)
  const form = {
    ...writtenBy(writer),
    id,
    officeId: Number(writer.officeidforapp),
    customerId,
    customerName,
    createDate,
    updateDate: createDate,
    companyLeader,
    twoLevelPerson: String(twoLevelPerson ?? ''),
    investCode: codeOf('ZX', id, investDate),
    investDate,
    investStatus: 0,
    investigatorName: writer.userName,
    investigatorMobile: writer.mobile,
  }
  return moveTo(investigationWorkflow, form, 0)
}

/** Credit investigations of all customers, latest first. */
export function createInvestigations(people: Person[], customers: Customer[]): Investigation[] {
  const investigators = people.filter(({ role, sysDep }) => role === 'manager' && sysDep)
  const rows: Investigation[] = []
  for (const customer of [...customers].reverse()) {
    // A remainder of 0 still gives one investigation: id 23 gives three, id 20 gives one.
    for (let index = 0; index < (customer.id % 5 || 1); index++) {
      const id = 15_001 + rows.length
      // Every other investigation belongs to the first manager, `demo`.
      const investigator = rows.length % 2 ? investigators[rows.length % investigators.length]! : people[0]!
      // Index 0 is the latest, and each further one lies 170 days earlier. Customer 23 gets 21,
      // 191 and 361 days ago.
      const investDate = daysAgo(18 + (customer.id % 20) + index * 170)
      const investType = investTypeOf(customer, index)
      const leader = people.find((each) => each.id === leadersOf(people, investigator).companyLeader)
      const form = Object.assign(
        beginInvestigation(people, investigator, { id, investDate, createDate: investDate }, customer),
        findingsAbout(customer, investType, !index),
        {
          investType,
          interviewLeaderName: leader?.userName,
          cstmrSteel: index ? undefined : steelMills[customer.customerName],
        },
      )
      // The status follows the number of rows so far, not the customer's position. If the first
      // customer fills three rows, the next one starts at states[3], which is 5.
      const state = index ? 3 : states[rows.length % states.length]!
      if (state === 4) form.reviewRefuseRemarks = '请补充最近一期财务报表。'
      // Without a twoLevelPerson the workflow has no step 7, so such a form waits at 1 instead.
      rows.push(moveTo(investigationWorkflow, form, state === 7 && !form.twoLevelPerson ? 1 : state))
    }
  }
  return rows.sort((one, other) => other.investDate.localeCompare(one.investDate))
}
