import { getCustomerPageByName, getViewCstmrJson, type CustomerKind } from '@/api/customer-lists'
import type { Id } from '@/common/types'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/** Forms that ask for the customer's class too have it with the customer. */
const options = <Name extends string>(
  customers: ({ id: Id; classifySecond?: string } & { [Each in Name]?: string })[],
  name: Name,
) =>
  customers.flatMap((customer) =>
    toOptions([customer], name).map((option) => ({
      ...option,
      brings: { classifySecond: customer.classifySecond ?? '' },
    })),
  )

/** The two sides of the register. */
export const TRADE = { crmAttr: 1 } as const
export const LOGISTICS = { crmAttr: 2 } as const

/** For fields that seek a customer: `{ control: 'search', find: findCustomers(TRADE), ... }`. */
export const findCustomers =
  (kind: CustomerKind): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getCustomerPageByName({ customerName: text, ...page, ...kind })
    return { ...answer, list: options(answer.list, 'customerName') }
  }

/** The same from the list that visits and investigations choose from; a kind may leave out the side. */
export const findViewCustomers =
  (kind: Partial<CustomerKind>): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getViewCstmrJson({ customerName: text, ...page, ...kind })
    return { ...answer, list: options(answer.list, 'text') }
  }
