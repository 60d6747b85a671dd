/*
 * Expands the few fields of a customer into full records for its trade and logistics sides.
 * `createSides` works out the basics that both sides share from the customer's position, decides
 * which sides exist, and sends each one through `withDetails`. That step derives further fields
 * from the id of the side itself and finally lays the handwritten values in `additional` over
 * them. Since everything hangs on ids and positions, renumbering customers changes which of them
 * get which variant.
 */
import type { BankCooperation, CustomerPart } from '@/api/customer'
import type { Customer } from './customers'
import { createDictionary } from './dictionary'

export interface Sides {
  trade?: CustomerPart
  logistics?: CustomerPart
}

/**
 * Province and city are separated by exactly one space, at which `createSides` splits them. The
 * city must end in 市, which `withDetails` cuts off to name bank branches.
 */
const places = ['江苏省 无锡市', '浙江省 杭州市', '浙江省 宁波市', '上海市 上海市', '安徽省 马鞍山市']

/** Main financial figures of the last three years, as table rows. */
export function latestFigures(): string[][] {
  // Read on each call, so the headings move on with the calendar: in 2026 they are 2023, 2024 and
  // 2025, oldest first.
  const year = new Date().getFullYear()
  return [
    ['项目', ...[3, 2, 1].map((ago) => `${year - ago}年`)],
    ['合并口径', '已审计', '已审计', '未审计'],
    ['总资产', '86,420.00', '91,305.50', '97,880.12'],
    ['营业收入', '152,300.00', '148,920.75', '163,011.40'],
    ['净利润', '3,120.00', '-860.25', '2,745.90'],
  ]
}

/**
 * Both entries of side 503 are built from this object. The spread copies it one level deep, so
 * they share the same attachment array, and changing it through one entry changes the other.
 */
const cooperation: BankCooperation = {
  cooperationMode: 3,
  isLogisticFinance: 1,
  syntheticalQuota: 120_000,
  logisticFinanceQuota: 35_000.5,
  serivceRate: '0.3%',
  pledgeRate: 70,
  limitRule: 1,
  area: '江苏、浙江、上海',
  type: 3,
  proBankCstmrAttachFileList: [
    { id: 4001, fileId: 904, fileName: '动产质押监管协议（标准文本）.docx', fileExt: 'docx' },
    { id: 4002, fileId: 903, fileName: '用印样张.jpg', fileExt: 'jpg' },
  ],
}

/** Additional fields of some sides, by the id of the side. */
const additional: Record<number, Partial<CustomerPart>> = {
  503: { proBankCstmrList: [cooperation, { ...cooperation, cooperationMode: 5, limitRule: '', type: 1 }] },
  309: {
    industry: 431,
    baseType: 1,
    isPersonalPartner: 1,
    isCompanyPartner: 1,
    baseOwnership: '租赁',
    baseUsage: '正常使用',
    baseArea: '32000 平方米',
    monthProcessCapacity: '2.5 万吨',
    processCapacity: '30 万吨/年',
    isBelongList: 1,
    processEquList: createDictionary()
      .filter(({ type }) => type === 'process_equ')
      .slice(1)
      .map(({ id }) => id!),
    baseRemarks: '二期堆场在建',
  },
  514: {
    classifyFirst: '04',
    classifySecond: '401',
    administrativeLevel: '1',
    dockGovernmentDep: '舟山市口岸办',
    inCharge: '口岸通关协调',
    policyAdvantages: '保税仓储补贴',
  },
  515: { classifySecond: 78, latestRating: 'A 类', counterparties: 1 },
}

/** Adds address, accounts and other details to a side. */
function withDetails(part: CustomerPart): CustomerPart {
  // This is the id of the side, which can differ from that of the customer: the logistics side of
  // customer 503 arrives as 303. As 200 is a multiple of 4, tests by 2 and 4 agree for both sides,
  // but tests by 3 do not: 303 has an entry in `cstmrRelations`, 503 has none.
  const id = Number(part.id)
  const { registerProvinceName, registerCityName, registerStreet, customerName } = part
  const city = registerCityName!.replace('市', '')
  const account = {
    area: { name: '中国' },
    bankCode: `1023${id}0001`,
    bankName: `中国工商银行${city}分行`,
    bankAccount: `1103 0202 0920 00${id} ${id}`,
    accountName: customerName,
  }
  // The order of the spreads matters. Fields here replace those of `part`, and `additional` comes
  // last to replace both: side 515 ends with `classifySecond` 78 instead of "303", and side 309
  // with `industry` 431 instead of 309 % 3 + 1 = 1. An id without an entry spreads undefined,
  // which adds nothing.
  return {
    ...part,
    taxpayerClassify: 1,
    taxpayerLevel: id % 2 ? 'A' : 'B',
    billingPhone: part.customerContactPhone,
    billingBankInfo: `${account.bankName} ${account.bankAccount}`,
    industry: (id % 3) + 1,
    registeredMoney: 5000,
    actualMoney: 3200,
    currency: 'CNY',
    creditCstmrName: id % 4 ? '' : customerName,
    sapCustomerCode: `10${String(id).padStart(6, '0')}`,
    businessCountryName: '中国',
    businessProvinceName: registerProvinceName,
    businessCityName: registerCityName,
    businessStreet: registerStreet,
    streetAddress: `${registerStreet}财务部`,
    cstmrRelations:
      id % 3 ? [] : [{ relation: '控股子公司', main: 501, mainName: '江苏恒屹金属材料有限公司' }],
    bankList: [account, { ...account, bankCode: `3013${id}0002`, bankName: `交通银行${city}分行`, isSub: 1 }],
    verifyCount: id % 2,
    proAnnualFinancialBusinessList: id % 4 ? latestFigures() : undefined,
    createCompanyName: part.company?.companyShortname,
    depName: '钢结构一部',
    createBy: { userName: '沈国梁' },
    sapDepList: '钢结构一部、钢结构二部',

    parentCustomerName: '',
    distributionChannel: 1,
    productGroup: 1,
    saleOrganDesc: '岚衡供应链集团有限公司',
    purchaseOrganDesc: '岚衡物流有限公司',
    pricingProcess: 1,
    tradeConditionCode: 'EXW',
    tradeConditionDetail: '工厂交货',
    salesman: '沈国梁',
    companyName: part.company?.companyShortname,
    creatorName: '沈国梁',
    companyEstablishDate: '2009-03-18 00:00:00',
    countryName: '中国',
    provinceName: registerProvinceName,
    cityName: registerCityName,
    legalName: '尹怀川',
    legalContactPhone: id % 2 ? `1370000${String(id).padStart(4, '0')}` : '',
    customerContactName: '江予安',
    businessScope: '金属材料、钢结构件的销售与加工；货物进出口。',
    relatedEnterprise: '',
    employeeNumber: 260,
    companyScale: 2,
    companyNature: 2,
    creditRate: 1,
    capacityRes: 1,
    capacityQuantity: 12,
    capacityUnit: '万吨/年',
    ...additional[id],
  }
}

/**
 * Creates the sides of a customer. Storage companies have only a logistics side, every sixth other customer has both.
 */
export function createSides(customer: Omit<Customer, keyof Sides>): Sides {
  const { id, customerName, customerType, classifyFirst, classifySecond, createDate, company } = customer
  // Ids must start at 501: a smaller one makes the index negative, finds no place and throws on
  // the next line.
  const index = id - 501
  const [registerProvinceName, registerCityName] = places[index % places.length]!.split(' ')
  // Three fields go together here: when `index % 7` is 6, as for customer 507, `qichaCompanyId` is
  // empty, `qichaUpdateDate` is undefined and `qichaUpdateStatus` is 3.
  const side: CustomerPart = {
    id,
    customerName,
    customerType,
    classifyFirst,
    classifySecond,
    createDate,
    crmAttr: 1,
    grade: customer.grade,
    company: { companyShortname: company.companyShortname },
    organiserName: index % 3 ? undefined : company.companyShortname,
    accountGroup: `${(index % 3) + 1}`,
    enterpriseNature: index % 4 ? 2 : 1,
    registerCountryName: '中国',
    registerProvinceName,
    registerCityName,
    registerStreet: `工业园区${['洋溪路', '港城大道', '创新路'][index % 3]} ${8 + index * 3} 号`,
    qichaCompanyId: index % 7 === 6 ? '' : `qcc-${id}`,
    taxpayerCode: `91320${String(200_000_000 + id * 7919)}X`,
    qichaUpdateDate: index % 7 === 6 ? undefined : createDate,
    qichaUpdateStatus: index % 7 === 6 ? 3 : 0,
    customerContactPhone: `0510-8${String(1_000_000 + id * 101)}`,
  }
  const logistics = { ...side, crmAttr: 2, paymentlines: index % 2 ? '' : `1023${id}` }
  // Has to come before the test by 6. Customer 515 has index 14, and 14 % 6 is 2, so it would
  // otherwise get a trade side too.
  if (classifyFirst === '03') return { logistics: withDetails(logistics) }
  // Indexes 2, 8, 20 and so on fall through to both sides. There the logistics side takes the id
  // less 200, so that the two sides of a customer can be told apart, as 509 and 309.
  if (index % 6 !== 2) return { trade: withDetails(side) }
  // Customers with both sides buy on the trade side and sell on the logistics side.
  return {
    trade: withDetails({ ...side, customerType: 1 }),
    logistics: withDetails({ ...logistics, id: id - 200, customerType: customerType === 2 ? 2 : 3 }),
  }
}
