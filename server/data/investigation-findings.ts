/*
 * Supplies sample findings for customer investigations. investTypeOf turns the classification of a
 * customer into a type code, and findingsAbout turns that code into the fields of the form. Most
 * types combine a fixed set of texts with general company data, whereas type '09' has nested
 * sections that are built anew on each call. Nothing here is stored or changed between calls.
 */
import type { CreditInvestigationForm } from '@/api/invest'
import type { Customer } from './customers'
import { daysAgo } from './days'

type Findings = Partial<CreditInvestigationForm>

/**
 * STEEL_MILL, SCRAP and BUILDER are compared with classifySecond, but TRADER with classifyFirst.
 */
const STEEL_MILL = '601'
const SCRAP = '602'
const BUILDER = '104'
const TRADER = '02'

/**
 * Type of an investigation. Builders get a different type of project each time; `index` 0 is the latest investigation.
 */
export function investTypeOf({ id, classifyFirst, classifySecond }: Customer, index: number): string {
  // The second classification takes precedence: a steel mill, scrap supplier or builder keeps its
  // own type even if its first classification is TRADER.
  if (classifySecond === STEEL_MILL) return '01'
  if (classifySecond === SCRAP) return '09'
  // Neighbouring investigations of a builder differ, and the types repeat after three. A customer
  // with id 7 gets '04' for index 0, '05' for index 1 and '03' for index 2.
  if (classifySecond === BUILDER) return ['03', '04', '05'][(id + index) % 3]!
  // '02' is the fallback for any other classification, including a missing one.
  return classifyFirst === TRADER ? '06' : '02'
}

/**
 * Base of types '03', '04' and '05'. It is spread first there, so a type can replace one of these
 * texts by naming the same key.
 */
const projects: Findings = {
  moneyPercent: 35,
  realRequire: '主体结构用螺纹钢约 6800 吨，年内需 4200 吨。',
  beforeProjectInfo: '城北综合医院、滨江住宅一期，均已竣工结算，付款及时。',
  nowProjectInfo: '滨江住宅二期，地上 18 层，已施工至 9 层。',
  projectIntroduce: '市政快速路南延段，全长 4.6 公里，合同造价 3.2 亿元。',
  ownerInfo: '业主为市城建投资公司，国有独资，主体信用评级 AA+。',
}
/**
 * Base of types '01' and '02'. Type '01' replaces mainProducts and productionScale with its own
 * and keeps the rest.
 */
const manufacturing: Findings = {
  mainProducts: '钢结构件、箱型柱、H 型钢梁',
  productionScale: '年产 4.5 万吨，三条生产线',
  productSiteType: 1,
  productSiteOwner: 1,
  businessSiteType: 2,
  businessSiteOwner: 2,
  businessInfo: '总经理负责制，采购由总经理审批，月度例会核对应收。',
  mainSupplier: '两家华东钢厂长协，占采购量七成，合作五年以上。',
  mainCustomer: '以总包单位和装备制造厂为主，前五大客户占销售额 46%。',
}

/** Findings by type of investigation. */
const findings: Record<string, Findings> = {
  '01': {
    ...manufacturing,
    mainProducts: '螺纹钢、高速线材',
    productionScale: '年产粗钢 270 万吨',
    isOwnOre: 0,
    internalOreRate: '35%',
    externalOreRate: '65%',
  },
  '02': {
    ...manufacturing,
    assetDistribution: '总资产 6.8 亿元，其中厂房设备 3.1 亿元、存货 1.2 亿元、应收款 1.6 亿元。',
    liabilities: '银行借款 1.9 亿元，应付款 0.8 亿元，资产负债率 41%。',
    netAssetLevel: '净资产 4.0 亿元，近三年年均增长 9%。',
    cashFlow: '经营现金流连续三年为正，上一年度净流入 3200 万元。',
    financingCapacity: '四家银行合计授信 3.5 亿元，未使用 1.6 亿元。',
    litigationAndBreachOfTrust: '无被执行记录，一起买卖合同纠纷已和解。',
    actualControllerInvestigation: '实际控制人从业 22 年，名下房产三处，无不良征信。',
    productTechnicalAndIndustry: '特级资质，需焊接工艺评定，进入门槛较高。',
    productMarketCompetitiveness: '区域内前三，交货期较同行短约一周。',
    industryStatus: '省内钢结构二十强',
    industryCapacityUtilization: '68%',
    targetCustomerCapacityUtilization: '85%',
    deviceName: '数控切割机',
    deviceType: 'CNC-6000',
    deviceQuantity: 8,
    deviceOwnership: 1,
    requireIndustry: '建筑、桥梁、重型装备',
    steelPercent: 70,
    marketPercent: 30,
    costControlAndProfitability: '吨加工成本约 980 元，净利率 4.2%。',
    salesAbility: '自有销售团队 14 人，订单已排到两个月后。',
  },
  '03': {
    ...projects,
    deliveryIntroduce: '滨江住宅二期，建筑面积 12 万平方米，钢材由我司配送到工地。',
    moneyResource: '自有资金、开发贷款及预售回款',
    storeInfo: '储备土地两宗，合计 186 亩，均已缴清出让金。',
    concurrentInfo: '与我司配送范围和账期要求相符。',
    industryReputation: '本地口碑良好，无拖欠工程款记录。',
  },
  '04': {
    ...projects,
    projectInfo: '桩基已完成，正在浇筑墩柱，总体进度 38%。',
    moneySecurity: '财政资金按进度拨付，已到位 1.1 亿元。',
  },
  '05': {
    ...projects,
    contractorQualification: '建筑工程施工总承包一级、市政公用工程总承包二级',
    // In type 05 the server stores these two fields the other way round.
    moneySecurity: '主体施工至 9 层，预计明年一季度封顶。',
    projectInfo: '业主按月进度支付 80%，设共管账户。',
  },
  '06': {
    monthSaleQuality: '月均 1.2 万吨，以热轧卷板为主',
    isFirstAngent: 1,
    businessModel: '钢厂订货加现货零售，自有仓库周转。',
    businessInfo: '股东直接经营，业务与风控分开审批。',
    businessSiteOwner: 1,
    businessSiteType: 2,
    mainSupplier: '三家钢厂一级代理，年协议量 14 万吨。',
    mainCustomer: '加工中心和终端制造厂约 120 家。',
    beforeProjectInfo: '轨道交通 3 号线钢材供应，2.1 万吨',
    nowProjectInfo: '港机制造基地年度供货',
    industryReputation: '付款守信，钢厂评级 A。',
  },
}

/**
 * The balance figures depend on each other, so change them together: 18,650 of property less
 * 7420.5 of liabilities leaves 11,229.5, and 7420.5 / 18,650 gives the 39.79 percent. The profit
 * period runs from 425 to 60 days ago, which is 365 days, and ends on the date of the property
 * values.
 */
const scrapCompany = (supplierType: number, customerName: string): Findings => ({
  scrapsteel: {
    supplierType,
    registeredMoney: '3000 万元',
    establishDate: '2012-06-18 00:00:00',
    firmNature: '民营控股',
    isQuotedCompany: '否',
    legalName: '尹怀川',
    legalPhone: '13905550126',
    employeeNumber: 64,
    isSmallTaxer: '否',
    relatedEnterprise: '马鞍山怀川运输有限公司',
    registeredAddress: '安徽省马鞍山市雨山区采石路 88 号',
    shareholderInfo: '尹怀川 70%，尹怀远 30%',
    businessScope: '废旧金属回收、加工、销售',
    litigationDefendantAmount: 1,
    handEnforcedMoney: 0,
    historyHandEnforcedAmount: 1,
    historyHandEnforcedMoney: 126_500.5,
  },
  scrapsteelFinance: {
    propertyValueDate: daysAgo(60),
    profitCashStartDate: daysAgo(425),
    profitCashEndDate: daysAgo(60),
    dataSource: '审计报告',
    totalPropertyMoney: 18_650,
    totalLiabilitiesMoney: 7420.5,
    fixedPropertyMoney: 5200,
    flowLiabilitiesMoney: 6100,
    purePropertyMoney: 11_229.5,
    propertyLiabilitiesPercent: 39.79,
    advancePaymentMoney: 1350,
    bankLoansMoney: 3000,
    receivableMoney: 4870,
    payableMoney: 2260,
    inventoryMoney: 3980,
    otherPayableMoney: 310,
    otherPayableMoneyRemark: '股东借款',
    mainBusinessIncome: 86_400,
    netProfits: 1725,
    netCashFlow: 960,
  },
  scrapsteelManageinfo: {
    lastYearTrades: 28,
    cooperateStability: '三家钢厂稳定供货四年以上',
    creditManageDesc: '合同履约率高，无掺杂记录',
    moralQuality: '为人稳重，行业内评价好',
    steelEmployExperience: '曾任钢厂废钢采购科长',
    mainManageMode: '回收、破碎、打包后直供钢厂',
    syntheticalBacktaxPercent: 30,
    centalValuedBacktaxPercent: 30,
    taxType: '增值税',
    citySavePercent: 50,
    cityBackPercent: 70,
    taxTypeRemarks: '按季度兑现',
    backtaxPolicy: '次季度首月 20 日',
    backtaxVelocity: '及时',
    taxCreditLevel: 'A',
    recentlyTaxedProve: '已提供',
    recentlyTaxApplyinfo: '已提供',
  },
  manageinfoProcessMainProd: [
    { mainProduct: '重型废钢', mainProductOutput: 12 },
    { mainProduct: '破碎料', mainProductOutput: 9.5 },
  ],
  manageinfoTradeMainProd: [{ mainProductTrade: '轻薄料', mainProductTradeAmount: 6.5 }],
  manageinfoTradeCooperation: [{ cooperateType: '上游', cooperateNamePercent: '汽车拆解厂 45%，回收站 55%' }],
  manageinfoProcessCooperation: [{ cooperateType: '下游', cooperateNamePercent: '三家钢厂 90%' }],
  companyManageAddress: [{ province: '安徽省', city: '马鞍山市', detailAddr: '雨山区采石路 88 号' }],
  companyPorductAddress: [
    {
      province: '安徽省',
      city: '马鞍山市',
      detailAddr: '慈湖高新区纬二路 6 号',
      productAddressLinkInfo: {
        landOwner: '自有',
        landGuarantee: '已抵押',
        landScale: 42,
        landStoreAmount: 30_000,
        factoryOwner: '自有',
        factoryGuarantee: '否',
        wharfOwner: '租赁',
        wharfGuarantee: '否',
        wharfRentYear: 5,
        wharfTonAmount: 2000,
      },
      productAddressLinkInfoDevice: [
        {
          deviceType: '破碎机',
          deviceOwner: '自有',
          deviceGuarantee: '否',
          devicePower: 1500,
          deviceAmount: 1,
        },
        {
          deviceType: '打包机',
          deviceOwner: '自有',
          deviceGuarantee: '否',
          devicePower: 200,
          deviceAmount: 3,
        },
      ],
    },
    { province: '安徽省', city: '芜湖市', detailAddr: '鸠江区沿江路 19 号' },
  ],
  companyContacts: [
    { contactName: '尹怀远', contactPosition: '副总经理', ext1: '高层', contactPhone: '13905550188' },
  ],
  manageinfoProdDevice: [{ deviceType: '破碎机' }],
  ...scrapTrade(customerName),
})

/**
 * A person has supplierType 1 and fills in far fewer sections than a company: there are no
 * finances, addresses or devices, but there is a list of related people. A view of these findings
 * has to cope with the absent sections.
 */
const scrapPerson = (customerName: string): Findings => ({
  scrapsteel: {
    supplierType: 1,
    legalAge: 47,
    personPhone: '13905550126',
    isSmallTaxer: '是',
    provinceName: '安徽省',
    cityName: '马鞍山市',
    personDetailAddress: '雨山区湖南路 12 号',
  },
  scrapsteelManageinfo: { cooperateStability: '稳定', moralQuality: '好' },
  manageinfoSpecRelate: [
    {
      specRelateCompanyName: '马鞍山怀川运输有限公司',
      specRelatePeopleName: '尹怀远',
      specRelatePeopleDesc: '兄弟',
    },
  ],
  ...scrapTrade(customerName),
})

/**
 * Sections that companies and persons have in common. The second job names the customer as
 * employer and ends on the current day, so customerName has to be passed through from
 * findingsAbout. Both callers spread the result last, so a key added here would replace one of the
 * same name in their own part.
 */
function scrapTrade(customerName: string): Findings {
  return {
    manageinfoSourceInfo: [
      { province: '安徽省', city: '马鞍山市', trace: '汽车拆解' },
      { province: '江苏省', city: '南京市', trace: '机械加工边角料' },
    ],
    manageinfoEmploy: [
      {
        employStartDate: '2003-03-01 00:00:00',
        employEndDate: '2012-05-31 00:00:00',
        jobType: '采购',
        jobInfo: '废钢采购科长',
        employCompany: '连云港汇砺钢铁有限公司',
      },
      {
        employStartDate: '2012-06-18 00:00:00',
        employEndDate: daysAgo(0),
        jobType: '管理',
        jobInfo: '总经理',
        employCompany: customerName,
      },
    ],
    manageinfoOfferSteel: [
      { steelName: '连云港汇砺钢铁有限公司', cooperateDesc: '月供 8000 吨', cooperateKind: '重废、破碎料' },
    ],
  }
}

/** Findings of an investigation. For scrap suppliers the latest one is about a company, earlier ones about a person. */
export function findingsAbout(
  { id, customerName }: Customer,
  investType: string,
  isLatest: boolean,
): Findings {
  // Type '09' has to be handled before the lookup, because `findings` has no entry for it and the
  // spread below would add only the general fields without any error.
  if (investType === '09') {
    // The latest investigation of a customer with an odd id has supplierType 2, with an even id 3.
    // Earlier ones have type 1 through scrapPerson.
    return isLatest ? scrapCompany(id % 2 ? 2 : 3, customerName) : scrapPerson(customerName)
  }
  // The copy is shallow, which is enough while the entries of `findings` hold only plain values; a
  // nested object or array there would be shared by all investigations of that type. The general
  // fields come after the spread, so they would win over a type-specific field of the same name.
  // registeredMoney is a plain number here, unlike the text with a unit in the scrapsteel section.
  return {
    ...findings[investType],
    contactName: '江予安',
    contactPhone: '13815600321',
    contactPosition: '采购经理',
    contactLevel: '中层',
    netAssetsInfo: '净资产 2.6 亿元，资产负债率 48%。',
    cooperationInfo: '合作三年，累计采购 1.9 万吨，无逾期。',
    riskStrategies: '用量随项目波动，按月核定额度，货到 30 天内收款。',
    interviewInfo: '现场开工正常，库存与账面相符，员工稳定。',
    creditEvaluate: '信用良好，建议维持现有授信。',
    establishDate: '2009-08-12 00:00:00',
    registeredMoney: 5000,
    firmNature: '民营控股',
    registeredAddress: '江苏省无锡市惠山区工业大道 16 号',
    legalName: '尹怀川',
    legalPhone: '13905550126',
    employeeNumber: 210,
    mainBusiness: '金属材料加工与销售',
    shareholderInfo: '自然人股东 51%，产业基金 49%',
  }
}
