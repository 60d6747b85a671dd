import type { FinanceCreditApplication } from '@/api/finance-credit'
import type { User } from '@/common/app'
import type { Privilege } from '@/common/privileges'
import { same } from '@/common/types'
import type { RecordAction } from '@/ui/actions/record-action'

/** Status codes at which the application is with its applicant, so that nothing can be audited. */
const WITH_APPLICANT = [1, 6]

/**
 * Button to audit a finance or supply-chain credit. It is shown to the user whose turn it is. `privileges` names, by
 * status, the steps that all users with a privilege may audit.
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
