import type { FinanceCreditApplication } from '@/api/finance-credit'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same } from '@/common/types'
import type { RecordAction } from '@/ui/actions/record-action'

/** Steps at which nobody decides on the phone, not even whose turn it is. */
const WITH_APPLICANT = [1, 6]

/**
 * The audit of a finance or supply-chain credit. It is open to the person whose turn it is, and at some steps to all who
 * have a privilege, which `privileges` names by status.
 */
export const auditAction = (
  user: Pick<User, 'crmUserId' | 'isPrivilege'>,
  privileges: Record<number, Privilege>,
  open: (credit: FinanceCreditApplication) => void,
): RecordAction<FinanceCreditApplication> => ({
  title: '审核',
  primary: true,
  when({ status, operateId }) {
    const privilege = privileges[Number(status)]
    const isHandler = same(operateId, user.crmUserId) && !WITH_APPLICANT.includes(Number(status))
    return isHandler || (!!privilege && user.isPrivilege(privilege))
  },
  open,
})
