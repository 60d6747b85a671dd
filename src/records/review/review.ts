import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same, type Code, type Id } from '@/common/types'

/**
 * The fields of a record that matter for its review. Use it for every kind with the statuses below: 0 draft, 1 and 7 in
 * review at the first and the second level, 4 sent back. Records of logistics staff have others, and actions of their own.
 */
export interface Reviewed {
  status?: Code
  creator?: Id
  /** Id of the reviewer at the first level. */
  companyLeader?: Id
  /** Ids of the reviewers at the second level: "12,34". */
  twoLevelPerson?: string
}

const DRAFT = 0
const FIRST_LEVEL = 1
export const REJECTED = 4
const SECOND_LEVEL = 7
const isIn = (status: Code | undefined, ...states: number[]) => states.some((state) => same(status, state))

const isTwoLevel = ({ twoLevelPerson }: Reviewed, { crmUserId }: User): boolean =>
  (twoLevelPerson ?? '').split(',').some((id) => same(id, crmUserId))

export const isDraft = ({ status }: Reviewed) => isIn(status, DRAFT)
export const isInReview = ({ status }: Reviewed) => isIn(status, FIRST_LEVEL, SECOND_LEVEL)
export const isCreator = ({ creator }: Reviewed, { crmUserId }: User) => same(creator, crmUserId)

/** The creator of a record may change or cancel it until its review is done. */
export const isOpenToCreator = (record: Reviewed, user: User): boolean =>
  isIn(record.status, DRAFT, FIRST_LEVEL, REJECTED, SECOND_LEVEL) && isCreator(record, user)

/**
 * True if the review is offered to the user: at the first level to users with the privilege, at the second level to the
 * users named in the record.
 */
export const offersReview = (record: Reviewed, user: User, privilege: Privilege): boolean =>
  isIn(record.status, FIRST_LEVEL)
    ? user.isPrivilege(privilege)
    : isIn(record.status, SECOND_LEVEL) && isTwoLevel(record, user)

/** True if lists offer the review: they check only the privilege. */
export const listsReview = (record: Reviewed, user: User, privilege: Privilege): boolean =>
  isInReview(record) && user.isPrivilege(privilege)

/** Returns why the user can't review a record now, or `undefined` if he can. `noun` is the name of its kind: "走访表". */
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
