/*
 * Tells which approval steps a credit goes through, what its status is called and whether a person
 * may act on it now. The risk-control level picks a list in `wayOf`, and the credit's status then
 * picks the step within that list. A step's status therefore has to be read together with the
 * level.
 */
import type { Credit } from './credits'
import type { Person } from './people'
import { privilegesOf } from './privileges'

/** A step of an application's approval. */
export interface WayStep {
  status: number
  name: string
  /** Who acts, by accounts; the one who applied is "owner". */
  user?: string
  privilege?: string
}

const step = (status: number, name: string, user?: string, privilege?: string): WayStep => ({
  status,
  name,
  user,
  privilege,
})

/**
 * Status numbers don't rise along the list: 17 stands between 2 and 3. Comparing them doesn't tell
 * how far a credit has come.
 */
const ordinary = [
  step(2, '业务经办确认', 'owner', 'business-confirm'),
  step(17, '二级部门责任人确认', 'leader'),
  step(3, '一级部门责任人确认', 'leader', 'person-liable-confirm'),
  step(18, '客户岗初审', undefined, 'person-threeLevel-liable-confirm'),
  step(13, '事业部分管总确认', 'boss', 'business-unit-leader-auditing'),
  step(15, '事业部总经理确认', 'boss', 'business-unit-assist-auditing'),
  step(4, '客户管理部审核', undefined, 'customer-management-auditing'),
  step(5, '客户管理部经理审核', undefined, 'customer-management-manager-auditing'),
  step(14, '风控小组长审核', undefined, 'risk-management-leader-auditing'),
  step(16, '总经理审核', undefined, 'general-manager-auditing'),
  step(19, '待法务审核', undefined, 'law-auditing'),
]

/** Risk-control levels with short ways of their own. */
const short: Record<string, WayStep[]> = {
  3: [
    step(30, '物流主管确认', 'logistics'),
    step(35, '财务主管确认', 'risk'),
    step(40, '商务主管审核', 'leader'),
    step(50, '客户部确认', undefined, 'person-threeLevel-liable-confirm'),
    step(55, '一级责任人确认', 'leader'),
  ],
  4: [
    step(60, '一级责任人确认', 'leader'),
    step(62, '事业部商务主管确认', 'leader'),
    step(70, '事业部总经理确认', 'boss'),
    step(72, '客户管理部确认', undefined, 'person-threeLevel-liable-confirm'),
  ],
  6: [
    step(74, '二级责任人确认', 'leader'),
    step(60, '一级责任人确认', 'leader'),
    step(70, '事业部总经理确认', 'boss'),
    step(72, '客户管理部确认', undefined, 'person-threeLevel-liable-confirm'),
  ],
}

/**
 * Keyed by status, not by level: 6 here has nothing to do with level 6 in `short`.
 */
const ends: Record<number, string> = {
  1: '草稿',
  6: '已驳回',
  7: '一级风控中',
  9: '风控已完成',
  10: '已生效',
  11: '已拒绝',
  12: '已失效',
}

/**
 * Levels other than 3, 4 and 6 fall back to `ordinary`.
 */
export const wayOf = ({ riskCtrlLevel }: Pick<Credit, 'riskCtrlLevel'>) =>
  short[String(riskCtrlLevel)] ?? ordinary

/**
 * Gives undefined for the statuses in `ends`, such as 10, and `mayDecide` then answers false.
 */
export const stepOf = (credit: Credit) => wayOf(credit).find(({ status }) => status === credit.creditStatus)

/**
 * Status 60 has a name at level 4 but gives an empty string at level 1, whose list lacks it.
 */
export const statusName = (credit: Pick<Credit, 'riskCtrlLevel' | 'creditStatus'>) =>
  ends[credit.creditStatus] ?? wayOf(credit).find(({ status }) => status === credit.creditStatus)?.name ?? ''

/** Whether it is this person's turn. */
export function mayDecide(credit: Credit, person: Person, step = stepOf(credit)): boolean {
  if (!step) return false
  const { user, privilege } = step
  // A condition that the step leaves out counts as met; if it has both, both must hold.
  return (
    (!user || (user === 'owner' ? person.id === credit.createBy : person.loginName === user)) &&
    (!privilege || privilegesOf(person).some(({ permission }) => permission === privilege))
  )
}
