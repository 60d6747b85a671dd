import { getCustomerPageByName, getViewCstmrJson, type CustomerKind } from '@/api/customer-lists'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/** For fields that seek a customer: `{ control: 'search', find: findCustomers({ crmAttr: 1 }), ... }`. */
export const findCustomers =
  (kind: CustomerKind): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getCustomerPageByName({ customerName: text, ...page, ...kind })
    return { ...answer, list: toOptions(answer.list, 'customerName') }
  }

/** The same from the list that visits and investigations choose from; a kind may leave out the side. */
export const findViewCustomers =
  (kind: Partial<CustomerKind>): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getViewCstmrJson({ customerName: text, ...page, ...kind })
    return { ...answer, list: toOptions(answer.list, 'text') }
  }
