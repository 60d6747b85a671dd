import { getCustomerPageByName, getViewCstmrJson } from '@/api/customer'
import type { Option } from '../fields'
import type { PageQuery } from '../use-paged-list'

/** Which customers a field offers: 1 those of the trade side, 2 those of the logistics side. */
type CustomerKind = Pick<
  Parameters<typeof getCustomerPageByName>[0],
  'crmAttr' | 'customerType' | 'classifyFirst'
>

/** Storage and transport companies on the logistics side. */
export const storageCustomers: CustomerKind = { crmAttr: 2, customerType: 2, classifyFirst: '03' }

/** For fields that seek a customer: `{ control: 'search', find: findCustomers({ crmAttr: 1 }), ... }`. */
export const findCustomers =
  (kind: CustomerKind) =>
  async ({ text, ...page }: PageQuery & { text: string }) => {
    const answer = await getCustomerPageByName({ customerName: text, ...page, ...kind })
    const list = (answer.list ?? []).map(({ id, customerName }): Option => ({
      value: id,
      text: customerName,
    }))
    return { ...answer, list }
  }

/** The same from the list that visits and investigations choose from; a kind may leave out the side. */
export const findViewCustomers =
  (kind: Partial<CustomerKind>) =>
  async ({ text: customerName, ...page }: PageQuery & { text: string }) => {
    const answer = await getViewCstmrJson({ customerName, ...page, ...kind })
    return { ...answer, list: (answer.list ?? []).map(({ id, text }): Option => ({ value: id, text })) }
  }
