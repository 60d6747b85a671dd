/*
 * Turns the form of a credit investigation into titled sections of labelled rows. The rows are
 * declared as constants, and `findingsOf` picks and joins them by the type of investigation, then
 * hands them to `part` together with the form. Basic and company rows appear for every type, while
 * the additional section depends on an entry in `findings`. The order of rows in the constants is
 * the order in which they are handed on.
 */
import type { CreditInvestigationForm } from '@/api/invest'
import { blankIfMissing, percent, plain } from '@/common/amounts'
import { app } from '@/common/app'
import { day } from '@/common/dates'
import { answered, type FieldRow } from '@/ui/field-rows'
import { part, rowsOf, type RowSection } from '@/ui/row-parts'

/**
 * Drops every falsy value, so a missing text leaves no double space: ('A', undefined, 3) gives 'A
 * 3'. The number 0 is dropped too, while the text '0' stays.
 */
export const joinTexts = (...texts: unknown[]) => texts.filter(Boolean).join(' ')

type Row = FieldRow<CreditInvestigationForm>
/**
 * Binds the form type once, so the calls below need not repeat it.
 */
const rows = rowsOf<CreditInvestigationForm>

/** Row for fields with codes. The texts of several codes are joined. */
const coded = (label: string, codes: Partial<Record<keyof CreditInvestigationForm, string>>): Row => ({
  label,
  // The dictionary is read when the row is shown, not when the module loads. The texts follow the
  // order of the entries in `codes`, so 生产场地 of a manufacturer gives the owner first and then the
  // type.
  value: (form) =>
    joinTexts(
      ...Object.entries(codes).map(([field, type]) =>
        app.getCrmDictDataLabel(type, form[field as keyof CreditInvestigationForm]),
      ),
    ),
})

/**
 * The type limits this helper to two fields that hold 0 for no.
 */
const yesOrNo = (label: string, field: 'isOwnOre' | 'isFirstAngent'): Row => ({
  label,
  value: field,
  as: answered({ 0: '否' }, '是'),
})

const share = blankIfMissing(percent)
/**
 * The same row object is used by three types of investigation, so a change here reaches all of
 * them.
 */
const ownMoney: Row = { label: '资金自筹比例', value: ({ moneyPercent }) => share(moneyPercent) }

/** Findings by type of investigation. */
const findings: Record<string, Row[]> = {
  钢铁生产类: [
    ...rows({ 主要产品: 'mainProducts', 生产规模: 'productionScale' }),
    coded('生产场地', { productSiteType: 'site_type' }),
    coded('经营场地', { businessSiteOwner: 'site_owner' }),
    ...rows({ 经营治理情况: 'businessInfo' }),
    yesOrNo('自有矿源', 'isOwnOre'),
    ...rows({
      矿产采购比例国内: 'internalOreRate',
      矿产采购比例国外: 'externalOreRate',
      主要供应商合作情况: 'mainSupplier',
      主要客户合作情况: 'mainCustomer',
    }),
  ],
  工业制造类: [
    ...rows({
      主要产品: 'mainProducts',
      产品技术复杂度及行业门槛: 'productTechnicalAndIndustry',
      产品市场竞争力: 'productMarketCompetitiveness',
      生产规模: 'productionScale',
      行业地位: 'industryStatus',
      行业产能利用率: 'industryCapacityUtilization',
      目标客户产能利用率: 'targetCustomerCapacityUtilization',
    }),
    {
      label: '生产设备',
      // Name, type and quantity share one row, and a missing one is simply left out.
      value: ({ deviceName, deviceType, deviceQuantity }) =>
        joinTexts(deviceName, deviceType, deviceQuantity),
    },
    coded('设备权属', { deviceOwnership: 'device_ownership' }),
    coded('生产场地', { productSiteOwner: 'site_owner', productSiteType: 'site_type' }),
    coded('经营场地', { businessSiteOwner: 'site_owner', businessSiteType: 'site_type' }),
    ...rows({ 经营治理情况: 'businessInfo', 产品需求行业: 'requireIndustry' }),
    {
      label: '钢厂直购比例',
      // Both labels are written in any case, even if one of the shares is missing.
      value: ({ steelPercent, marketPercent }) =>
        `钢厂采购：${share(steelPercent)}， 市场采购：${share(marketPercent)}`,
    },
    ...rows({
      主要供应商: 'mainSupplier',
      主要客户: 'mainCustomer',
      成本控制及盈利能力: 'costControlAndProfitability',
      销售能力: 'salesAbility',
    }),
  ],
  地产开发类: [
    ...rows({ 配送项目简介: 'deliveryIntroduce', 项目资金来源: 'moneyResource' }),
    ownMoney,
    ...rows({
      实际需求: 'realRequire',
      开发商土地储备情况: 'storeInfo',
      以往项目: 'beforeProjectInfo',
      目前项目: 'nowProjectInfo',
      兼容情况: 'concurrentInfo',
      行业口碑: 'industryReputation',
    }),
  ],
  公共建设类: [
    ...rows({ 项目简介: 'projectIntroduce', 业主相关信息: 'ownerInfo' }),
    ownMoney,
    ...rows({ 实际需求: 'realRequire', 项目进展情况: 'projectInfo', 项目资金保障: 'moneySecurity' }),
  ],
  建筑施工类: [
    ...rows({
      施工相关资质: 'contractorQualification',
      项目情况: 'projectIntroduce',
      业主相关信息: 'ownerInfo',
    }),
    ownMoney,
    ...rows({
      实际需求: 'realRequire',
      // For this type the server stores these two texts in each other's field.
      项目进展情况: 'moneySecurity',
      项目资金保障: 'projectInfo',
      以往项目: 'beforeProjectInfo',
      目前项目: 'nowProjectInfo',
    }),
  ],
  市场贸易类: [
    ...rows({ 月经营量: 'monthSaleQuality' }),
    yesOrNo('是否一级代理', 'isFirstAngent'),
    ...rows({ 主要经营模式: 'businessModel', 经营治理情况: 'businessInfo' }),
    coded('经营场地', { businessSiteOwner: 'site_owner' }),
    coded('是否抵押', { businessSiteType: 'site_type' }),
    ...rows({
      主要供应商: 'mainSupplier',
      主要客户: 'mainCustomer',
      以往项目: 'beforeProjectInfo',
      目前项目: 'nowProjectInfo',
      行业口碑: 'industryReputation',
    }),
  ],
}

/**
 * These rows open the basic section for every type. The date has a call of its own because the
 * formatter applies to all fields of a call.
 */
const start: Row[] = [
  coded('考察对象类型', { investType: 'invest_type' }),
  ...rows({ 调查人: 'investigatorName', 走访领导: 'interviewLeaderName' }),
  ...rows({ 考察日期: 'investDate' }, day),
  ...rows({
    联系人: 'contactName',
    联系方式: 'contactPhone',
    联系人职位: 'contactPosition',
    联系人职级: 'contactLevel',
  }),
]
/**
 * Takes the place of `assets` for 工业制造类 only, with seven separate texts instead of one.
 */
const manufacturerAssets = rows({
  总资产及其分布: 'assetDistribution',
  负债情况: 'liabilities',
  净资产水平: 'netAssetLevel',
  现金流情况: 'cashFlow',
  融资能力: 'financingCapacity',
  涉诉及失信情况: 'litigationAndBreachOfTrust',
  实际控制人考察: 'actualControllerInvestigation',
})
/**
 * Used for every other type, also for one that has no entry in `findings`.
 */
const assets = rows({ 净资产绝对额和资产负债率: 'netAssetsInfo' })
const cooperation = rows({ 历史合作情况: 'cooperationInfo', 风险及对策: 'riskStrategies' })
/**
 * Added only behind the findings of a known type. Without such an entry these two rows are not
 * shown either.
 */
const conclusion = rows({ 实地走访信息: 'interviewInfo', 信用水平综合评价: 'creditEvaluate' })

/**
 * Split into several calls because the date and the capital need their own formatters. Merging
 * them would lose the format, and moving them would change the order of the rows.
 */
const company: Row[] = [
  ...rows({ 成立时间: 'establishDate' }, day),
  ...rows({ '注册资本(万)': 'registeredMoney' }, blankIfMissing(plain)),
  ...rows({
    企业性质: 'firmNature',
    注册地址: 'registeredAddress',
    法人代表: 'legalName',
    法人联系方式: 'legalPhone',
    关联企业: 'relatedEnterprise',
    员工人数: 'employeeNumber',
    经营范围: 'mainBusiness',
    股东信息: 'shareholderInfo',
  }),
]

/** Findings of an investigation. Suppliers of scrap steel have `scrapFindingsOf`. */
export function findingsOf(form: CreditInvestigationForm): RowSection[] {
  // The text from the dictionary is the key into `findings` and is also compared with 工业制造类 below.
  // Both must match the wording of the dictionary exactly: if a text changes there, its rows
  // disappear without an error.
  const kind = app.getCrmDictDataLabel('invest_type', form.investType)
  // Undefined for a type without an entry. The section 附加信息 then keeps its title but has no parts.
  const found = findings[kind]
  return [
    {
      title: '基本信息',
      parts: [
        part(form, [...start, ...(kind === '工业制造类' ? manufacturerAssets : assets), ...cooperation]),
      ],
    },
    { title: '附加信息', parts: found ? [part(form, [...found, ...conclusion])] : [] },
    { title: '客户基础信息', parts: [part(form, company)] },
  ]
}
