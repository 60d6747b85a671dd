import type { CustomerNewFilter } from '@/api/customer-lists'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { dictOptions, type Option, type QueryField } from '@/ui/input/fields'

type ClassFilter = Pick<CustomerNewFilter, 'customerType' | 'classifyFirst' | 'classifySecond'>

/** Filter fields for the class of a customer. The second level appears when the user has chosen the first one. */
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
      dependsOn: 'classifyFirst',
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

/** Classes that suppliers of goods never have. */
export const storageClasses = ['储运类自然人', '储运类法人', '加工类法人']
/** The three class fields write to the same filter value, so they share their options. */
const firsts = ({ customerType }: ClassFilter) =>
  dictOptions('custom_supplier_first').filter(
    ({ text }) => !same(customerType, 2) || !storageClasses.includes(text),
  )
const isOf = (type: number) => (filter: ClassFilter) => same(filter.customerType, type)

/** The field is called 客户分类 for customers and 供应商分类 for suppliers. */
export const classByType: QueryField<ClassFilter>[] = [
  ...classFields('客户分类', { when: isOf(1), firsts }),
  ...classFields('供应商分类', { when: isOf(2), firsts }),
]

/** In the list of a company there is also 客商分类, for companies that are both customer and supplier. */
export const classByTypeAndUnit: QueryField<ClassFilter>[] = [
  ...classByType,
  ...classFields('客商分类', {
    when: (filter) => isOf(3)(filter) && 'companyId' in filter && !!filter.companyId,
    firsts,
  }),
]
