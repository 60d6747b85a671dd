/*
 * Turns the form of an investigation of a scrap steel supplier into sections of labelled rows.
 * `scrapFindingsOf` chooses between a person and a company by the supplier type, and both branches
 * share the helpers for sources, jobs and steel mills. Lists in the form become either numbered
 * rows inside one part or, through `each`, one part for each record. A company that is a producer
 * also gets a row for each production site; tapping it calls `openSite`, and `siteParts` supplies
 * the details of such a site.
 */
import type {
  CreditInvestigationForm,
  Place,
  ProductionSite,
  ScrapBusiness,
  ScrapFinance,
  ScrapSupplier,
} from '@/api/invest'
import { ownDecimals, dashIfZero, plain, wanTons } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { orDashes, type FieldRow } from '@/ui/field-rows'
import { numbered, part, rowsOf, type RowPart, type RowSection } from '@/ui/row-parts'
import { joinTexts } from './findings'

/**
 * Taken from the field itself, without the undefined or null that the field allows.
 */
type SiteInfo = NonNullable<ProductionSite['productAddressLinkInfo']>

/**
 * Selects the findings of a person. Any other supplier type, also a missing one, gets the findings
 * of a company.
 */
const PERSON = 1
/**
 * Matters only inside the company findings, where it decides whether the production sites can be
 * opened.
 */
const PRODUCER = 2

const placeText = ({ province, city, detailAddr }: Place) => joinTexts(province, city, detailAddr)
/**
 * The separator is written even if one of the two dates is missing.
 */
const period = (from?: string, to?: string) => `${day(from)} -- ${day(to)}`

/** One numbered part for each record. The first one has the title. */
const each = <Item extends object>(title: string, records: Item[] = [], rows: FieldRow<Item>[]) =>
  records.map((record, index) => part(record, rows, { title: index ? undefined : title, number: index + 1 }))

/**
 * The rows take their texts from the list of sources and not from the record of the part, which is
 * why that record is empty.
 */
const sources = ({ manageinfoSourceInfo }: CreditInvestigationForm) =>
  part(
    {},
    numbered('废钢来源', manageinfoSourceInfo, ({ province, city, trace }) =>
      joinTexts(province, city, trace),
    ),
    {
      title: '来源信息',
    },
  )

/**
 * Shared by both kinds of supplier under different titles. For a person the rows are formatted
 * with `orDashes`, for a company they are not. The order here is the order of the rows.
 */
const reputation: Record<string, keyof ScrapBusiness> = {
  与其他客户合作稳定性: 'cooperateStability',
  诚信经营情况: 'creditManageDesc',
  人品: 'moralQuality',
  钢厂从业经历: 'steelEmployExperience',
  补充说明: 'marketCommentRemarks',
}

/**
 * The title comes from the caller because a company's jobs are those of the person who controls
 * it. Without jobs there is no part, and so no title either.
 */
const jobs = (title: string, { manageinfoEmploy }: CreditInvestigationForm) =>
  each(title, manageinfoEmploy, [
    {
      label: '起始时间',
      value: ({ employStartDate, employEndDate }) => period(employStartDate, employEndDate),
    },
    { label: '职务', value: ({ jobType, jobInfo }) => joinTexts(jobType, jobInfo) },
    { label: '任职公司', value: 'employCompany', as: orDashes },
    { label: '补充说明', value: 'remarks', as: orDashes },
  ])

/**
 * One part for each steel mill, numbered from 1, with the title on the first only. An undefined
 * list gives no parts.
 */
const mills = ({ manageinfoOfferSteel = [] }: CreditInvestigationForm) =>
  each('供过的钢厂', manageinfoOfferSteel, [
    { label: '钢厂名称', value: 'steelName', as: orDashes },
    { label: '合作情况', value: 'cooperateDesc', as: orDashes },
    { label: '合作品种', value: 'cooperateKind', as: orDashes },
    { label: '补充说明', value: 'remarks', as: orDashes },
  ])

/**
 * Reached only for supplier type 1, so the first two rows are fixed texts instead of values from
 * the form. The parts for jobs, steel mills and special relations are spread into the list, since
 * each of them can yield none or several.
 */
const personFindings = (form: CreditInvestigationForm): RowSection[] => [
  {
    title: '基本信息',
    parts: [
      part<ScrapSupplier>(form.scrapsteel, [
        { label: '考察对象类型', value: () => '废钢类' },
        { label: '供应商类型', value: () => '个人供应商' },
        { label: '年龄', value: 'legalAge' },
        { label: '联系方式', value: 'personPhone', as: orDashes },
        { label: '小规模纳税人', value: 'isSmallTaxer' },
        {
          label: '住宅地址',
          value: ({ provinceName, cityName, personDetailAddress }) =>
            joinTexts(provinceName, cityName, personDetailAddress),
        },
      ]),
    ],
  },
  {
    title: '生产经营信息',
    parts: [
      sources(form),
      part<ScrapBusiness>(
        form.scrapsteelManageinfo,
        [
          {
            label: '前一年交易量',
            // The label names no unit here. In the company findings the same field has its unit in
            // the label and is formatted with `ownDecimals` instead.
            value: ({ lastYearTrades }) => wanTons(lastYearTrades, dashIfZero(plain, '0.00')),
          },
          ...rowsOf<ScrapBusiness>(reputation, orDashes),
        ],
        { title: '市场口碑' },
      ),
      ...jobs('废钢从业经历', form),
      ...mills(form),
      ...each('特殊关系', form.manageinfoSpecRelate, [
        { label: '关系方企业名称', value: 'specRelateCompanyName', as: orDashes },
        { label: '关系方人名', value: 'specRelatePeopleName', as: orDashes },
        { label: '关系人职位', value: 'specRelatePeopleJob', as: orDashes },
        { label: '关系人身份', value: 'specRelatePeopleDesc', as: orDashes },
      ]),
    ],
  },
]

/**
 * Fills a single row with seven lines. A missing count is written as 0, so an undefined
 * `loseCreditAmount` gives 失信信息数量：0件. The two amounts of money go through `ownDecimals` instead.
 */
const lawsuits = (supplier: ScrapSupplier) =>
  [
    `作为被告、被上诉人、被申请人的合同纠纷案件数量：${supplier.litigationDefendantAmount || 0}件`,
    `失信信息数量：${supplier.loseCreditAmount || 0}件`,
    `历史失信信息数量：${supplier.historyLoseCreditAmount || 0}件`,
    `在手被执行案件数量：${supplier.handEnforcedAmount || 0}件`,
    `在手被执行案件涉及金额(元)：${ownDecimals(supplier.handEnforcedMoney)}`,
    `历史在手被执行案件数量：${supplier.historyHandEnforcedAmount || 0}件`,
    `历史在手被执行案件涉及金额(元)：${ownDecimals(supplier.historyHandEnforcedMoney)}`,
  ].join('\n')

/**
 * A function and not a constant, because addresses and contacts come from the form while the other
 * rows read the supplier. A missing or zero capital is passed on as it is and never reaches
 * `plain`. Contacts are joined with '-', and empty fields are skipped: without `ext1` a contact
 * reads name-position-phone.
 */
const companyRows = (form: CreditInvestigationForm): FieldRow<ScrapSupplier>[] => [
  { label: '注册资本', value: ({ registeredMoney }) => registeredMoney && plain(registeredMoney) },
  { label: '成立时间', value: ({ establishDate }) => day(establishDate) || '--' },
  ...rowsOf<ScrapSupplier>({
    企业性质: 'firmNature',
    是否上市: 'isQuotedCompany',
    法人代表: 'legalName',
    法人联系方式: 'legalPhone',
    '员工人数（人）': 'employeeNumber',
    小规模纳税人: 'isSmallTaxer',
    关联企业: 'relatedEnterprise',
    注册地址: 'registeredAddress',
  }),
  ...numbered('经营地址', form.companyManageAddress, placeText),
  ...numbered('生产地址', form.companyPorductAddress, placeText),
  ...numbered('联系人', form.companyContacts, ({ contactName, contactPosition, ext1, contactPhone }) =>
    [contactName, contactPosition, ext1, contactPhone].filter(Boolean).join('-'),
  ),
  { label: '股东及出资比例', value: 'shareholderInfo' },
  { label: '经营范围', value: 'businessScope' },
  { label: '涉诉情况', value: lawsuits },
]

/**
 * The amounts are split into groups so that `ownDecimals` applies to them alone. The ratio and the
 * remark stand between the groups unformatted, which also keeps the order of the rows.
 */
const financeRows: FieldRow<ScrapFinance>[] = [
  { label: '资产表取值时点', value: ({ propertyValueDate }) => day(propertyValueDate) },
  {
    label: '利润及现金流量表区间',
    value: ({ profitCashStartDate, profitCashEndDate }) => period(profitCashStartDate, profitCashEndDate),
  },
  { label: '数据来源', value: 'dataSource' },
  ...rowsOf<ScrapFinance>(
    {
      总资产: 'totalPropertyMoney',
      总负债: 'totalLiabilitiesMoney',
      固定资产: 'fixedPropertyMoney',
      流动负债: 'flowLiabilitiesMoney',
      净资产: 'purePropertyMoney',
    },
    ownDecimals,
  ),
  { label: '资产负债率（%）', value: 'propertyLiabilitiesPercent' },
  ...rowsOf<ScrapFinance>(
    {
      预付款项: 'advancePaymentMoney',
      银行借款: 'bankLoansMoney',
      应收票据和应收账款: 'receivableMoney',
      应付和预收账款: 'payableMoney',
      存货: 'inventoryMoney',
      其他应付款: 'otherPayableMoney',
      无形资产: 'virtuallyPropertyMoney',
    },
    ownDecimals,
  ),
  { label: '其他应付款说明', value: 'otherPayableMoneyRemark' },
  ...rowsOf<ScrapFinance>(
    { 主营业务收入: 'mainBusinessIncome', 净利润: 'netProfits', 净现金流: 'netCashFlow' },
    ownDecimals,
  ),
]

/** "重废 : 12; 轻薄料 : --; " */
const shares = <Item>(records: Item[] = [], name: keyof Item, share: keyof Item) =>
  records.map((record) => `${String(record[name] ?? '')} : ${String(record[share] || '--')}; `).join('')

/**
 * The two joined texts are built from lists of the form, not from the business record that the
 * rows are shown with, so the form has to be passed in.
 */
const tradeRows = (form: CreditInvestigationForm): FieldRow<ScrapBusiness>[] => [
  {
    label: '主要产品/贸易量（万吨/年）',
    // Processed products come first, then traded ones. Each entry ends with '; ', so the two texts
    // can be added directly: '重废 : 12; ' and '轻薄料 : --; ' become one line. If both lists are
    // empty, the text is empty.
    value: () =>
      shares(form.manageinfoProcessMainProd, 'mainProduct', 'mainProductOutput') +
      shares(form.manageinfoTradeMainProd, 'mainProductTrade', 'mainProductTradeAmount'),
  },
  { label: '主要经营模式', value: 'mainManageMode', as: orDashes },
  {
    label: '上下游合作情况及占比',
    // Here trade comes first and processing second, the reverse of the row above. Both lists use
    // the same two fields.
    value: () =>
      shares(form.manageinfoTradeCooperation, 'cooperateType', 'cooperateNamePercent') +
      shares(form.manageinfoProcessCooperation, 'cooperateType', 'cooperateNamePercent'),
  },
]

/**
 * All four parts read the same business record, which may be undefined, and differ in their titles
 * and rows.
 */
const taxParts = (business?: ScrapBusiness): RowPart[] => [
  part(
    business,
    rowsOf({
      '综合退税比例（%）': 'syntheticalBacktaxPercent',
      '中央增值税退税比例(%)': 'centalValuedBacktaxPercent',
    }),
    { title: '退税比例' },
  ),
  part(
    business,
    rowsOf({
      税分类: 'taxType',
      '地方留存比例（%）': 'citySavePercent',
      '地方返还比例（%）': 'cityBackPercent',
      补充说明: 'taxTypeRemarks',
    }),
    { title: '税收政策' },
  ),
  part(
    business,
    [
      ...rowsOf<ScrapBusiness>({ 返还日期: 'backtaxPolicy', 返还及时性: 'backtaxVelocity' }),
      { label: '补充说明', value: 'taxTypeRemarks', as: orDashes },
    ],
    { title: '当地税收返还政策' },
  ),
  part(
    business,
    [
      { label: '纳税信用等级', value: 'taxCreditLevel', as: orDashes },
      { label: '近一年完税证明', value: 'recentlyTaxedProve' },
      { label: '近一年纳税申报表', value: 'recentlyTaxApplyinfo' },
      { label: '不良税务记录', value: 'badTaxRecord', as: orDashes },
    ],
    { title: '税务记录' },
  ),
]

/**
 * The production information is handed on as two sections with the same title: the first is about
 * sources, reputation and jobs, the second about products and sites.
 */
const companyFindings = (form: CreditInvestigationForm, openSite: OpenSite): RowSection[] => {
  const { scrapsteel, scrapsteelFinance, scrapsteelManageinfo: business, companyPorductAddress } = form
  // For a supplier that is not a producer the list is empty, so no site can be opened. Its
  // production addresses still appear as plain text in the basic section, because `companyRows`
  // reads them from the form directly.
  const sites = same(scrapsteel?.supplierType, PRODUCER) ? companyPorductAddress : []
  return [
    { title: '基本信息', parts: [part(scrapsteel, companyRows(form))] },
    { title: '财务信息（金额单位：万元）', parts: [part(scrapsteelFinance, financeRows)] },
    {
      title: '生产经营信息',
      parts: [
        sources(form),
        part<ScrapBusiness>(
          business,
          [
            {
              label: '前一年交易量（万吨）',
              // The second argument asks for 3 decimals, while the amounts of money in the finance
              // rows leave it out.
              value: ({ lastYearTrades }) => ownDecimals(lastYearTrades, 3),
            },
            ...rowsOf<ScrapBusiness>(reputation),
          ],
          { title: '实际控制人口碑' },
        ),
        ...jobs('控制人废钢从业经历', form),
        ...mills(form),
      ],
    },
    {
      title: '生产经营信息',
      parts: [
        part(business, [
          ...tradeRows(form),
          ...numbered('土地/设备/厂房信息', sites, () => '详情', openSite),
        ]),
      ],
    },
    { title: '税务信息', parts: taxParts(business) },
  ]
}

/**
 * Receives the site and its number, the same two values that `siteParts` takes first and uses for
 * the heading 生产地址 with the number.
 */
type OpenSite = (site: ProductionSite, number: number) => void

/** Findings about a supplier of scrap steel. `openSite` opens the details of a production site. */
export const scrapFindingsOf = (form: CreditInvestigationForm, openSite: OpenSite): RowSection[] =>
  same(form.scrapsteel?.supplierType, PERSON) ? personFindings(form) : companyFindings(form, openSite)

/**
 * Shortens the calls in `siteParts`, where missing fields go through `orDashes`. Land, factory and
 * wharf all read the one `productAddressLinkInfo` object and differ only in the fields they name,
 * while the devices come from a list of their own. With `hasDevices` false that list is replaced
 * by an empty one, so no device part appears even if the site has records.
 */
const rowsOrDashes = <Item>(fields: Record<string, keyof Item & string>) => rowsOf<Item>(fields, orDashes)

/** Details of a production site. */
export const siteParts = (site: ProductionSite, number: number, hasDevices: boolean): RowPart[] => [
  part(site, [{ label: `生产地址${number}`, value: placeText }]),
  part(
    site.productAddressLinkInfo,
    rowsOrDashes<SiteInfo>({
      权属: 'landOwner',
      '是否抵押/担保': 'landGuarantee',
      '租赁年限（年）': 'landRentYear',
      '规模（亩）': 'landScale',
      '仓储能力（吨）': 'landStoreAmount',
    }),
    { title: '土地' },
  ),
  ...each(
    '生产设备',
    hasDevices ? site.productAddressLinkInfoDevice : [],
    rowsOrDashes({
      设备名称: 'deviceType',
      权属: 'deviceOwner',
      '是否抵押/担保': 'deviceGuarantee',
      马力: 'devicePower',
      '数量（台）': 'deviceAmount',
    }),
  ),
  part(
    site.productAddressLinkInfo,
    rowsOrDashes<SiteInfo>({
      权属: 'factoryOwner',
      '是否抵押/担保': 'factoryGuarantee',
      '租赁年限（年）': 'factoryRentYear',
    }),
    { title: '厂房' },
  ),
  part(
    site.productAddressLinkInfo,
    rowsOrDashes<SiteInfo>({
      权属: 'wharfOwner',
      '是否抵押/担保': 'wharfGuarantee',
      '租赁年限（年）': 'wharfRentYear',
      '泊位（吨）': 'wharfTonAmount',
    }),
    { title: '码头' },
  ),
]
