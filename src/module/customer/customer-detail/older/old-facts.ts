/*
 * Turns a customer record into the labelled rows of the older pages and decides who may review the
 * customer. `mainSide` pairs the trade part of the record with its old basic info, and the rows in
 * `customerFacts` and `companyFacts` take their values from that pair. Customer type steers
 * several rows: some exist for type 1 alone, others change their text or dictionary with it.
 * `mayReview` stands apart from the rows and needs just the part.
 */
import type { CustomerPart, CustomerRecord } from '@/api/customer'
import { blankIfMissing, plain } from '@/common/amounts'
import { app } from '@/common/app'
import { dayInWords } from '@/common/dates'
import { same } from '@/common/types'
import { tradePart } from '@/records/customer/customer-record'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { changeableFact, coded, fact, type Side } from '../basic-info/facts'

type Row = FieldRow<Side>

/** Side that the older pages show. */
export function mainSide(record: CustomerRecord): Side | undefined {
  // Without a trade part the result is undefined, so a caller has to check before it reads `part`.
  const part = tradePart(record)
  return part && { part, old: record.oldBasicInfo }
}

/** Only for customers, not for suppliers. */
const ofBuyers = { when: ({ part }: Side) => same(part.customerType, 1) }

/** Only these types have classes and an account group. */
const hasClass = ({ customerType }: CustomerPart) => [1, 2, 3].some((type) => same(customerType, type))

/**
 * `ofBuyers` is handed over as the options of a row, so its `when` ties that row to customer type
 * 1.
 */
export const customerFacts: Row[] = [
  changeableFact('客商名称', 'customerName'),
  fact('SAP编码', 'sapCustomerCode'),
  fact('所属客商名称', 'parentCustomerName', { as: orDashes }),
  {
    label: '客商分类',
    // Types 1 to 3 get both class labels with a hyphen between them. Type 4, for example, gets a
    // single "-" and no lookup is made.
    value: ({ part }) =>
      hasClass(part)
        ? `${app.getCrmDictDataLabel('custom_supplier_first', part.classifyFirst)}-${app.getCrmDictDataLabel('custom_supplier_second', part.classifySecond)}`
        : '-',
  },
  coded('企业性质', 'enterpriseNature', 'enterprise_nature'),
  changeableFact('纳税人识别号', 'taxpayerCode'),
  coded('纳税人分类', 'taxpayerClassify', 'taxpayer_classify'),
  coded('行业', 'industry', 'industry'),
  fact('销售组织', 'saleOrganDesc', ofBuyers),
  coded('分销渠道', 'distributionChannel', 'distribute_channel', ofBuyers),
  {
    label: '账户组',
    // The same field holds codes of two dictionaries: type 1 is looked up in `custom_accounts`,
    // types 2 and 3 in `supplier_accounts`. Other types get an empty text here, not a dash.
    value: ({ part }) =>
      hasClass(part)
        ? app.getCrmDictDataLabel(
            same(part.customerType, 1) ? 'custom_accounts' : 'supplier_accounts',
            part.accountGroup,
          )
        : '',
  },
  coded('产品组', 'productGroup', 'product_group', ofBuyers),
  changeableFact('开票银行', 'billingBankInfo', ofBuyers),
  coded('货币', 'currency', 'currency'),
  coded('客户定价过程', 'pricingProcess', 'pricing_process'),
  {
    label: '国际贸易条件',
    // The free text follows the label directly. The `??` keeps a missing detail from being printed
    // as "undefined" or "null".
    value: ({ part }) =>
      app.getCrmDictDataLabel('trade_cond_code', part.tradeConditionCode) + (part.tradeConditionDetail ?? ''),
  },
  fact('业务员', 'salesman'),
  fact('一级部门', 'companyName'),
  fact('二级部门', 'depName'),
  fact('创建人', 'creatorName'),
  fact('联系电话', 'customerContactPhone'),
]

/** Values of several fields joined to one text. */
const joined =
  (...names: (keyof CustomerPart)[]) =>
  ({ part }: Side) =>
    names.map((name) => part[name] ?? '').join('')

/**
 * Rows built with `joined` put nothing between the fields and skip missing ones: province "A", no
 * city and street "B" give "AB".
 */
export const companyFacts: Row[] = [
  { label: '注册资本金', value: ({ part }) => `${blankIfMissing(plain)(part.registeredMoney)}(万)` },
  { label: '成立时间', value: ({ part }) => dayInWords(part.companyEstablishDate) },
  { label: '地址', value: joined('countryName', 'provinceName', 'cityName', 'streetAddress') },
  fact('一级母公司名称', 'parentCompanyName'),
  fact('法人代表人', 'legalName'),
  fact('法人联系方式', 'legalContactPhone'),
  fact('联系人', 'customerContactName'),
  fact('联系电话', 'customerContactPhone'),
  fact('经营范围', 'businessScope'),
  fact('关联企业', 'relatedEnterprise'),
  fact('企业人数', 'employeeNumber'),
  coded('企业规模', 'companyScale', 'company_scale'),
  {
    label: '产能',
    // Takes the whole side because `joined` returns a function that expects one. Quantity 50 and
    // unit "吨" add "50吨" to the label.
    value: (side) =>
      app.getCrmDictDataLabel('capacity_res', side.part.capacityRes) +
      joined('capacityQuantity', 'capacityUnit')(side),
  },
  coded('银行信用等级', 'creditRate', 'credit_rate'),
  coded('sap企业性质', 'companyNature', 'company_nature'),
]

/** True if the user may review a customer. Logistics companies and trading companies need different privileges. */
export function mayReview({ crmAttr, customerType, classifyFirst }: CustomerPart): boolean {
  // A missing class becomes NaN, or 0 for null. Neither equals a code below, so such a customer
  // counts as a trading company.
  const code = Number(classifyFirst)
  // Class 3 means logistics only together with type 2, while 4 and 12 do so for any type. Type 1
  // with class 3 is therefore trade, type 1 with class 4 logistics.
  const isLogistics = (same(customerType, 2) && code === 3) || code === 4 || code === 12
  // `as const` keeps each pair a tuple, so `own` stays a number and `permission` a privilege name
  // for the type checker.
  const [own, permission] = isLogistics
    ? ([2, 'lgstpass-auditing'] as const)
    : ([1, 'stpass-auditing'] as const)
  // `crmAttr` 3 fits both kinds. A logistics company with `crmAttr` 1 fails here before the
  // privilege is looked up.
  return [own, 3].some((attr) => same(crmAttr, attr)) && app.getUser().isPrivilege(permission)
}
