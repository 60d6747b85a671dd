import { getCustomerPageByName, getViewCstmrJson, type CustomerKind } from '@/api/customer-lists'
import type { Id } from '@/common/types'
import { toOptions, type FindOptions } from '@/ui/input/fields'

/** Makes options that also fill in the customer's class, for forms that have a field for it. */
const options = <Name extends string>(
  customers: ({ id: Id; classifySecond?: string } & { [Each in Name]?: string })[],
  name: Name,
) =>
  customers.flatMap((customer) =>
    toOptions([customer], name).map((option) => ({
      ...option,
      alsoFills: { classifySecond: customer.classifySecond ?? '' },
    })),
  )

/** The two sides of the customer register. */
export const TRADE = { crmAttr: 1 } as const
export const LOGISTICS = { crmAttr: 2 } as const

/** Finds customers by name, for search fields: `{ control: 'search', find: findCustomers(TRADE), ... }`. */
export const findCustomers =
  (kind: CustomerKind): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getCustomerPageByName({ customerName: text, ...page, ...kind })
    return { ...answer, list: options(answer.list, 'customerName') }
  }

/**
 * Like `findCustomers`, but searches the list that visits and investigations use. Without `crmAttr` it finds customers
 * of both sides.
 */
export const findViewCustomers =
  (kind: Partial<CustomerKind>): FindOptions =>
  async ({ text, ...page }) => {
    const answer = await getViewCstmrJson({ customerName: text, ...page, ...kind })
    return { ...answer, list: options(answer.list, 'text') }
  }
