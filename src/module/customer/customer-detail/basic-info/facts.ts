/*
 * Lists the fields that pages show of a customer, as rows that compute their text from a `Side`.
 * The builders `fact`, `coded`, `factIfFilled` and `changeableFact` make the usual kinds of row,
 * and their last argument or a plain object covers the exceptions. `part` holds the values to show
 * and `old` those still in force, so a row can show both during a review. Sections for scrap
 * yards, government offices and brokers decide through `shown` whether a side has them at all.
 */
import type { CustomerBankAccount, CustomerPart } from '@/api/customer'
import { blankIfMissing, plain, wan } from '@/common/amounts'
import { app } from '@/common/app'
import { same, type Code } from '@/common/types'
import { enterpriseNatureList } from '@/records/customer/codes'
import { classText } from '@/records/customer/customer-record'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { optionText } from '@/ui/input/fields'

/** One side of a customer, trade or logistics. */
export interface Side {
  part: CustomerPart
  /** The current values, if `part` has new ones that wait for their review. */
  old?: CustomerPart
  /**
   * Left out for the trade side.
   */
  isLogistics?: boolean
}

type Row = FieldRow<Side>
/** Fields that can be shown without conversion. */
type FactName = {
  /**
   * Keeps the name of a field whose type fits a code and turns the others into `never`, which
   * vanish when the map is indexed. Without `-?`, optional fields would bring `undefined` into the
   * union.
   */
  [Name in keyof CustomerPart]-?: CustomerPart[Name] extends Code | undefined ? Name : never
}[keyof CustomerPart]

export const fact = (label: string, name: FactName, more?: Partial<Row>): Row => ({
  label,
  // `more` is spread after this, so it can add `when` or `as` and would also replace the label or
  // value.
  value: ({ part }) => part[name],
  ...more,
})
/** A code, shown as its text in the server's dictionary. */
export const coded = (label: string, name: FactName, type: string, more?: Partial<Row>): Row => ({
  label,
  // The dictionary is read when the row is shown, not when this module is loaded, so it may arrive
  // later.
  value: ({ part }) => app.getCrmDictDataLabel(type, part[name]),
  ...more,
})
/** Hidden while it is empty. */
const factIfFilled = (label: string, name: FactName) =>
  fact(label, name, { when: ({ part }) => !!part[name] })
/** While a change of the field is in review, shows both the current value and the new one, even if one is empty. */
export const changeableFact = (label: string, name: FactName, more?: Partial<Row>) =>
  fact(label, name, { as: orDashes, inForce: ({ old }) => old && (old[name] ?? ''), ...more })

/**
 * Accepts 1 and '1' alike. A missing value becomes `NaN` and so counts as no, like 0 and '0'.
 */
const yesOrNo = (value: unknown) => (Number(value) ? '是' : '否')

/**
 * The order is the order on the page. `billingBankInfo` has two rows, the second for the trade
 * side only.
 */
export const basicFacts: Row[] = [
  fact('主名称', 'customerName'),
  factIfFilled('副名称', 'subName'),
  coded('账户组', 'accountGroup', 'group_accounts', {
    // The logistics side shows the group in any case, the trade side only together with a second
    // name.
    when: ({ part, isLogistics }) => isLogistics || !!part.subName,
  }),
  coded('属性', 'crmAttr', 'supplier_attribute'),
  { label: '岚衡行业分类', value: ({ part }) => classText(part) },
  { label: '企业性质', value: ({ part }) => optionText(enterpriseNatureList, part.enterpriseNature) },
  changeableFact('纳税人识别号', 'taxpayerCode'),
  coded('纳税人分类', 'taxpayerClassify', 'taxpayer_classify'),
  fact('纳税人等级', 'taxpayerLevel'),
  fact('开票电话', 'billingPhone'),
  changeableFact('开票银行信息', 'billingBankInfo'),
  coded('行业', 'industry', 'industry'),
  fact('注册资本', 'registeredMoney', { as: blankIfMissing((amount) => wan(amount, plain)) }),
  fact('实缴资本', 'actualMoney', { as: blankIfMissing(plain) }),
  coded('货币', 'currency', 'currency'),
  factIfFilled('联行号', 'paymentlines'),
  factIfFilled('授信主体', 'creditCstmrName'),
  factIfFilled('业主方', 'owner'),
  fact('SAP编码', 'sapCustomerCode'),
  changeableFact('开票银行', 'billingBankInfo', { when: ({ isLogistics }) => !isLogistics }),
]

/** `processEquList` has ids of dictionary entries, not their codes. */
const equipment = ({ part }: Side) =>
  (part.processEquList ?? [])
    .flatMap((id) => app.getCrmDictData('process_equ').filter((entry) => same(entry.id, id)))
    .map(({ label }) => label)
    .join(',')

const scrapFacts: Row[] = [
  coded('基地类型', 'baseType', 'base_type'),
  {
    label: '基地合作对象',
    // A flag that is 0 or missing leaves a falsy entry, which the filter removes: both flags set
    // give '个人, 企业', none gives an empty text.
    value: ({ part }) =>
      [Number(part.isPersonalPartner) && '个人', Number(part.isCompanyPartner) && '企业']
        .filter(Boolean)
        .join(', '),
  },
  fact('基地权属', 'baseOwnership'),
  fact('基地使用情况', 'baseUsage'),
  fact('基地面积', 'baseArea'),
  fact('月加工能力', 'monthProcessCapacity'),
  fact('加工能力', 'processCapacity'),
  { label: '是否属于工信部废钢加工行业准入名单', value: ({ part }) => yesOrNo(part.isBelongList) },
  { label: '加工设备', value: equipment },
  fact('备注', 'baseRemarks'),
]

/**
 * Every row here needs a `when` that tells whether its field is filled, because `hasValues`
 * decides by it whether the section appears.
 */
const governmentFacts: Row[] = [
  {
    label: '行政级别',
    // The level counts from 0, so 0 is '省级' and 2 is '区县级'; other numbers give `undefined`.
    value: ({ part }) => ['省级', '市级', '区县级'][Number(part.administrativeLevel)],
    // A plain truth test would hide level 0. `isSet` is defined further down, which works because
    // this function runs only after the module has loaded.
    when: ({ part }) => isSet(part.administrativeLevel),
  },
  factIfFilled('对接政府部门', 'dockGovernmentDep'),
  factIfFilled('分管功能', 'inCharge'),
  factIfFilled('政策优势', 'policyAdvantages'),
]

/**
 * As with the government rows, each needs its own `when` for `hasValues`.
 */
const brokerFacts: Row[] = [
  factIfFilled('最新评级', 'latestRating'),
  {
    label: '是否我司期权交易对手',
    value: ({ part }) => (same(part.counterparties, 1) ? '是' : '否'),
    // An answer of 0 is shown as '否', while a missing answer hides the row.
    when: ({ part }) => isSet(part.counterparties),
  },
]

/** 0 counts as filled in. */
const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''
/**
 * A row without `when` counts as empty here, so a section of such rows alone would stay hidden.
 */
const hasValues = (rows: Row[], side: Side) => rows.some(({ when }) => when?.(side))

/**
 * `!!` turns a missing `isLogistics` into `false`, as `shown` has to return a boolean.
 */
export const isScrapYard = ({ part, isLogistics }: Side) => !!isLogistics && same(part.industry, 431)

/** Sections that only some companies have. */
export const specialFacts: { title: string; rows: Row[]; shown(side: Side): boolean }[] = [
  { title: '废钢加工基地情况', rows: scrapFacts, shown: isScrapYard },
  {
    title: '政府机构附加信息',
    rows: governmentFacts,
    // `Number` makes '04' and 4 the same class. The class alone isn't enough: one of the rows must
    // have a value, or the section would be a bare title.
    shown: (side) =>
      !!side.isLogistics && Number(side.part.classifyFirst) === 4 && hasValues(governmentFacts, side),
  },
  {
    title: '券商附加信息',
    rows: brokerFacts,
    // Goes by the second class, not the first; a `counterparties` of 0 is enough to show the
    // section.
    shown: (side) => !!side.isLogistics && same(side.part.classifySecond, 78) && hasValues(brokerFacts, side),
  },
]

export const usageFacts: Row[] = [
  fact('创建公司', 'createCompanyName'),
  fact('创建部门', 'depName', { as: orDashes }),
  { label: '创建人', value: ({ part }) => part.createBy?.userName, as: orDashes },
  fact('使用部门', 'sapDepList', { as: orDashes }),
]

/** `number` is the label of the account number, which differs between pages. */
export const accountFacts = (number: string): FieldRow<CustomerBankAccount>[] => [
  { label: '国家', value: ({ area }) => area?.name },
  { label: '银行代码', value: 'bankCode' },
  { label: '银行名称', value: 'bankName' },
  { label: number, value: 'bankAccount' },
  { label: '银行户主', value: 'accountName' },
]
