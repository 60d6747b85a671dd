import {
  findCommentsSearchList4Mb,
  getCompanyList,
  type CustomerFilter,
  type CustomerNewFilter,
  type ParentFilter,
} from '@/api/customer-lists'
import { findAllCompanys, getDepsByCompanyId } from '@/api/user'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { customerSupplyTypeList, customerTypeList } from '@/records/customer/codes'
import { unitFields } from '@/records/unit/unit-fields'
import { dictOptions, textOptions, type Option, type QueryField } from '@/ui/input/fields'

type ClassFilter = Pick<CustomerNewFilter, 'customerType' | 'classifyFirst' | 'classifySecond'>

/** The class of a customer. The second level shows once there is a first one. */
function classFields(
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

const nameField = { label: '客户名称', field: 'customerName', control: 'text' } as const
const typeField = {
  label: '类型',
  field: 'customerType',
  control: 'choice',
  options: customerTypeList,
} as const
const companyField = unitFields({ 一级部门: 'createCompanyId' }, { companies: getCompanyList })
const anyCompanyField = unitFields({ 一级部门: 'createCompanyId' }, { companies: findAllCompanys })
const cityField = {
  label: '行政区域',
  field: 'cityName',
  control: 'text',
  placeholder: '请输入关键字',
} as const

/* All customers */

export const customerFilter: CustomerFilter = {
  customerName: '',
  customerType: '',
  createCompanyId: '',
  cityName: '',
  filterBy: '',
}

export const customerFields: QueryField<CustomerFilter>[] = [nameField, typeField, ...companyField, cityField]

/* Trade customers */

export const tradeFilter: CustomerNewFilter = {
  customerName: '',
  customerType: '',
  classifyFirst: '',
  classifySecond: '',
  createCompanyId: '',
  cityName: '',
}

/** No supplier of goods belongs to these. */
const storage = ['储运类自然人', '储运类法人', '加工类法人']
/** Both pairs of class fields take part in one entry, so they offer the same. */
const firsts = ({ customerType }: ClassFilter) =>
  dictOptions('custom_supplier_first').filter(({ text }) => !same(customerType, 2) || !storage.includes(text))
const isOf = (type: number) => (filter: ClassFilter) => same(filter.customerType, type)

export const tradeFields: QueryField<CustomerNewFilter>[] = [
  nameField,
  typeField,
  ...classFields('客户分类', { when: isOf(1), firsts }),
  ...classFields('供应商分类', { when: isOf(2), firsts }),
  ...companyField,
  cityField,
]

/* Logistics customers */

export const logisticsFields: QueryField<CustomerNewFilter>[] = [
  nameField,
  ...anyCompanyField,
  ...classFields('客户分类', {
    firsts: () => dictOptions('custom_supplier_first').filter(({ text }) => storage.includes(text)),
  }),
  cityField,
]

/* The overview */

export const overviewFilter = { ...tradeFilter, provinceName: '', organiserName: '', grade: '', comments: '' }

export const gradeList = textOptions(['5A', '4A'])

export const overviewFields: QueryField<typeof overviewFilter>[] = [
  nameField,
  { label: '类型', field: 'customerType', control: 'choice', options: customerSupplyTypeList },
  ...classFields('客商分类'),
  ...anyCompanyField,
  { label: '评级', field: 'grade', control: 'choice', options: gradeList },
  {
    label: '主办单位',
    field: 'organiserName',
    control: 'choice',
    options: async () =>
      textOptions((await findAllCompanys()).map(({ companyShortname }) => companyShortname)),
  },
  { label: '行政区域', field: 'provinceName', control: 'text', placeholder: '请输入关键字' },
  {
    label: '标签',
    field: 'comments',
    control: 'several',
    options: async () =>
      textOptions((await findCommentsSearchList4Mb()).map(({ comments }) => comments).filter(Boolean)),
  },
]

/* Parent customers */

export const parentFilter: ParentFilter = {
  sapOrTaxType: 3,
  sapOrTaxValue: '',
  relation: '',
  officeId: '',
  createDepId: '',
}

export const relationList = textOptions([
  '总公司-分公司',
  '总公司-项目部',
  '母公司-子公司',
  '主体公司-担保公司',
])

export const parentFields: QueryField<ParentFilter>[] = [
  {
    label: '类型',
    field: 'sapOrTaxType',
    control: 'choice',
    start: 3,
    options: [
      { value: 3, text: '客户/供应商名称' },
      { value: 1, text: 'SPA编号' },
      { value: 2, text: '税号' },
    ],
  },
  {
    label: '父客户名称',
    field: 'sapOrTaxValue',
    control: 'text',
    placeholder: '请输入客户名称关键字',
  },
  ...unitFields(
    { 授信事业部: 'officeId', 授信二级部门: 'createDepId' },
    { departments: async (_, officeId) => (officeId ? getDepsByCompanyId('', officeId) : []) },
  ),
  // Chosen above the list; "重置" empties it all the same.
  { label: '关系', field: 'relation', control: 'choice', options: relationList, when: () => false },
]
