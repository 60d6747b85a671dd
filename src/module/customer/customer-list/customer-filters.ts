/*
 * Holds the search fields of the customer lists and the empty filters that they start from. A
 * field names the filter property that it writes to, so the two must be changed together. Fields
 * used by several lists are defined once at the top. Some choices are fixed here, while others are
 * fetched from the server or read from a dictionary through a function.
 */
import {
  findCommentsSearchList4Mb,
  getCompanyList,
  type CustomerFilter,
  type CustomerNewFilter,
  type ParentFilter,
} from '@/api/customer-lists'
import { findAllCompanys, getDepsByCompanyId } from '@/api/user'
import { classByType, classFields, storageClasses } from '@/records/customer/class-fields'
import { customerSupplyTypeList, customerTypeList } from '@/records/customer/codes'
import { unitFields } from '@/records/unit/unit-fields'
import { dictOptions, textOptions, type QueryField } from '@/ui/input/fields'

/**
 * `as const` keeps the field name and control as literal types. Widened to `string`, they would no
 * longer fit the typed lists below.
 */
const nameField = { label: '客户名称', field: 'customerName', control: 'text' } as const
const typeField = {
  label: '类型',
  field: 'customerType',
  control: 'choice',
  options: customerTypeList,
} as const
/**
 * Differs from the next field only in where its companies come from: here the request made for
 * customer lists, there all companies. Both write to `createCompanyId`.
 */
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

/**
 * `filterBy` is part of the filter above but has no field here, so the panel can't change it.
 */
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

/**
 * The trade list adds the two levels of classes to the fields of the general list.
 */
export const tradeFields: QueryField<CustomerNewFilter>[] = [
  nameField,
  typeField,
  ...classByType,
  ...companyField,
  cityField,
]

/* Logistics customers */

export const logisticsFields: QueryField<CustomerNewFilter>[] = [
  nameField,
  ...anyCompanyField,
  ...classFields('客户分类', {
    // Offers only the classes whose text is in `storageClasses`. As a function, it reads the
    // dictionary when the choices are needed and not when the module loads.
    firsts: () => dictOptions('custom_supplier_first').filter(({ text }) => storageClasses.includes(text)),
  }),
  cityField,
]

/* The overview */

export const overviewFilter = { ...tradeFilter, provinceName: '', organiserName: '', grade: '', comments: '' }

/**
 * These texts are both what the user sees and what the filter receives.
 */
export const gradeList = textOptions(['5A', '4A'])

/**
 * Works on the trade filter with four more properties. The region is searched by `provinceName`
 * here, while the other lists use `cityName`; both fields have the same label.
 */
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
    // The filter takes the company's short name, not its id, so text and value are the same.
    options: async () =>
      textOptions((await findAllCompanys()).map(({ companyShortname }) => companyShortname)),
  },
  { label: '行政区域', field: 'provinceName', control: 'text', placeholder: '请输入关键字' },
  {
    label: '标签',
    field: 'comments',
    control: 'several',
    // Labels can be empty in the answer. They are dropped, or the user would see a choice without
    // a text.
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

/**
 * Each text names the parent first and the dependent customer second.
 */
export const relationList = textOptions([
  '总公司-分公司',
  '总公司-项目部',
  '母公司-子公司',
  '主体公司-担保公司',
])

/**
 * The departments depend on the chosen office. Until there is one, the list is empty and no
 * request is sent. The two fields come back in the order of the labels, which the destructuring
 * relies on.
 */
const [creditOffice, creditDepartment] = unitFields(
  { 授信事业部: 'officeId', 授信二级部门: 'createDepId' },
  { departments: async (_, officeId) => (officeId ? getDepsByCompanyId('', officeId) : []) },
)
/**
 * The first field says how the text in the second is to be read: as a name, a number or a tax
 * code. Its `start` of 3 must agree with `sapOrTaxType` in `parentFilter`. Office and department
 * get their own messages for a failed load; the `!` is there because the type of a destructured
 * array element may include `undefined`.
 */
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
  { ...creditOffice!, fail: '获取事业部列表失败！' },
  { ...creditDepartment!, fail: '获取部门列表失败！' },
  // Chosen above the list, so hidden in the panel. 重置 clears it too.
  { label: '关系', field: 'relation', control: 'choice', options: relationList, when: () => false },
]
