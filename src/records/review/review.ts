import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same, type Code, type Id } from '@/common/types'

/**
 * What the review of a visit or an investigation goes by: at most two levels, with the states below. Records with other
 * states, say those of logistics staff, have actions of their own.
 */
export interface Reviewed {
  status?: Code
  creator?: Id
  /** Who reviews it at the first level. */
  companyLeader?: Id
  /** Who review it at the second level, by ids with commas between them. */
  twoLevelPerson?: string
}

const DRAFT = 0
const FIRST_LEVEL = 1
export const REJECTED = 4
const SECOND_LEVEL = 7
const isIn = (status: Code | undefined, ...states: number[]) => states.some((state) => same(status, state))

export const isTwoLevel = ({ twoLevelPerson }: Reviewed, { crmUserId }: User): boolean =>
  (twoLevelPerson ?? '').split(',').some((id) => same(id, crmUserId))

export const isDraft = ({ status }: Reviewed) => isIn(status, DRAFT)
export const isInReview = ({ status }: Reviewed) => isIn(status, FIRST_LEVEL, SECOND_LEVEL)
export const isCreator = ({ creator }: Reviewed, { crmUserId }: User) => same(creator, crmUserId)

/** Who has made it may change or cancel it until it has been reviewed. */
export const isOpenToCreator = (record: Reviewed, user: User): boolean =>
  isIn(record.status, DRAFT, FIRST_LEVEL, REJECTED, SECOND_LEVEL) && isCreator(record, user)

/** At the first level a privilege offers the review, at the second one the record itself names who may. */
export const offersReview = (record: Reviewed, user: User, privilege: Privilege): boolean =>
  isIn(record.status, FIRST_LEVEL)
    ? user.isPrivilege(privilege)
    : isIn(record.status, SECOND_LEVEL) && isTwoLevel(record, user)

/** Lists offer it by the privilege alone. */
export const listsReview = (record: Reviewed, user: User, privilege: Privilege): boolean =>
  isInReview(record) && user.isPrivilege(privilege)

/** Why the user can't review a record now. `noun` is what it is called: "走访表". */
export function reviewProblem(record: Reviewed, user: User, noun: string): string | undefined {
  const { status, companyLeader } = record
  if (!companyLeader) return '数据不完整，请先到电脑端填写完整'
  const isLeader = same(companyLeader, user.crmUserId)
  const isSecond = isTwoLevel(record, user)
  if (isIn(status, FIRST_LEVEL)) {
    if (isLeader) return undefined
    return isSecond ? `该${noun}当前状态为经济责任人复核！` : `您不是该公司的经济责任人，不能复核该${noun}！`
  }
  if (isIn(status, SECOND_LEVEL)) {
    if (isSecond) return undefined
    return isLeader ? `该${noun}当前状态为二级责任人复核！` : `您不是二级责任人，不能复核该${noun}！`
  }
  return `请选择可以进行该操作的${noun}！`
}
