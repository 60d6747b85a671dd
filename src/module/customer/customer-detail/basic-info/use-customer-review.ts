import { shallowRef } from 'vue'
import { auditableCustomer, type AuditableCustomerAnswer } from '@/api/customer'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'

/** Customer application that waits for the user's decision. */
export interface CustomerApplication {
  /** Id of the side that it changes, trade or logistics. */
  custId: Id
  requistType?: Code
}

const isReviewer = ({ auditByLg }: AuditableCustomerAnswer) => same(auditByLg, app.getUser().crmUserId)

/** Looks for an application that the user may decide, among the ids of both sides of a customer. */
export function useCustomerReview(ids: Id[], mayReview = isReviewer) {
  const application = shallowRef<CustomerApplication>()

  async function load() {
    const answers = await Promise.all(
      ids.map(async (custId) => ({ custId, ...(await askServer(() => auditableCustomer(custId))) })),
    )
    application.value = answers.find((answer) => answer.msg && mayReview(answer))
  }
  void load()
  return { application, reload: load }
}
