import type { CustomerNewFilter } from '@/api/customer-lists'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { dictOptions, type Option, type QueryField } from '@/ui/input/fields'

type ClassFilter = Pick<CustomerNewFilter, 'customerType' | 'classifyFirst' | 'classifySecond'>

/** The class of a customer. The second level shows once there is a first one. */
export function classFields(
  label: string,
  {
    when = () => true,
    firsts = () => dictOptions('custom_supplier_first'),
  }: { when?(filter: ClassFilter): boolean; firsts?(filter: ClassFilter): Option[] } = {},
): QueryField<ClassFilter>[] {
  return [
    { label, field: 'classifyFirst', control: 'choice', when, options: firsts },
    {
      label: '二级分类',
      field: 'classifySecond',
      below: 'classifyFirst',
      control: 'choice',
      when: (filter) => when(filter) && !!filter.classifyFirst,
      options({ classifyFirst }) {
        const first = app
          .getCrmDictData('custom_supplier_first')
          .find(({ value }) => same(value, classifyFirst))
        return dictOptions('custom_supplier_second', first?.id)
      },
    },
  ]
}

/** No supplier of goods belongs to these. */
export const storageClasses = ['储运类自然人', '储运类法人', '加工类法人']
/** All fields of classes take part in one entry, so they offer the same. */
const firsts = ({ customerType }: ClassFilter) =>
  dictOptions('custom_supplier_first').filter(
    ({ text }) => !same(customerType, 2) || !storageClasses.includes(text),
  )
const isOf = (type: number) => (filter: ClassFilter) => same(filter.customerType, type)

/** Customers and suppliers each have a name of their own for their class. */
export const classByType: QueryField<ClassFilter>[] = [
  ...classFields('客户分类', { when: isOf(1), firsts }),
  ...classFields('供应商分类', { when: isOf(2), firsts }),
]

/** In the list of a company, those who are both have one, too. */
export const classByTypeAndUnit: QueryField<ClassFilter>[] = [
  ...classByType,
  ...classFields('客商分类', {
    when: (filter) => isOf(3)(filter) && 'companyId' in filter && !!filter.companyId,
    firsts,
  }),
]
