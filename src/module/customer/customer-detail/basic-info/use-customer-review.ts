import { shallowRef } from 'vue'
import { auditableCustomer, type AuditableCustomerAnswer } from '@/api/customer'
import { app } from '@/common/app'
import { same, type Code, type Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'

/** A customer application that waits for the user's decision. */
export interface CustomerApplication {
  /** The side of the customer that it is about. */
  custId: Id
  requistType?: Code
}

const isReviewer = ({ auditByLg }: AuditableCustomerAnswer) => same(auditByLg, app.getUser().crmUserId)

/** Finds out whether one of a customer's sides has an application that the user may decide. */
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
