/*
 * Supplies fixed sample answers for the forms about storage and transport companies, from
 * investigation tables and reports to warehouse data, visit texts and inventory checks. Functions
 * are used where the answer depends on the customer, warehouse or type, and build new objects on
 * each call. findingsOfWarehouse and textsOfVisit are constants created once when the module
 * loads, so their users share the same objects and the date in the visit texts stays as it was at
 * loading. The pieces are partial: the caller has to add ids, statuses and other identifying
 * fields.
 */
import type { LogisticsInterviewDetail } from '@/api/logistics-interview'
import type { InventoryReport } from '@/api/logistics-inventory'
import type { CreditInvestigationTable } from '@/api/logistics-invest'
import type { InvestigationReport } from '@/api/logistics-invest-report'
import type { WarehouseInfoForm } from '@/api/logistics-warehouse-form'
import { daysAgo } from './days'

// Sample findings about storage and transport companies, and about their warehouses.

const GENERAL = 0
/**
 * The templateType has to agree with the set of fields beside it, as carriers get ships and
 * routes, while the general template gets contacts, registration and a warehouse. In the general
 * one, the warehouse name is made from the customer's by dropping the first 有限公司 and adding a
 * number: 苏州启航仓储服务有限公司 becomes 苏州启航仓储服务1号库. A name without that suffix is kept whole.
 */
const CARRIER = 1

/** International carriers (class 303) have a template about their ships, all others one about the company. */
export const findingsOfTable = (
  customerName: string,
  classifySecond: string,
): Partial<CreditInvestigationTable> =>
  classifySecond === '303'
    ? {
        templateType: CARRIER,
        investUserName: '韩立群、庄慧敏',
        companyWebsites: 'www.sample-shipping.cn',
        companyPhone: '0513-8501 2266',
        companyFax: '0513-8501 2267',
        companyMail: 'service@sample-shipping.cn',
        registeredMoney: '3000万元',
        firmNature: '民营',
        shareholderInfo: '两名自然人各持股 50%',
        isListedCompany: 0,
        previousPropertyTotal: '4150万元',
        previousProfitTotal: '386万元',
        hasGuarantee: 0,
        businessAddress: '南通市崇川区',
        operationShipNum: 6,
        privateShipNum: 2,
        rentShipNum: 4,
        rentType: '散货船、多用途船',
        rentTypePercent: '3:1',
        serviceYear: 11,
        transportLine: '华东至东南亚、日韩',
        advantageLane: '南通至海防',
        transportNum: '每月 4.5 万吨',
        companyScale: '46人',
        cooperationPortAgency: '南通、张家港两家船代',
        professionalNumGrade: '持证操作员 12 名',
        transportPercent: '65%',
        industryReputation: '良好',
        cooperationShipOwner: '三家长期合作船东',
        cooperationCustomer: '两家钢厂的出口部门',
        referLawsuitReport: '近三年无涉诉',
        shippingLadingSample: '已留存样单',
        chargeStandard: '按航次报价',
        hasSale: '月度满 1 万吨优惠 3%',
        historyPromiseInfo: '无延误索赔',
        otherRemarks: '旺季舱位需提前两周确认。',
      }
    : {
        templateType: GENERAL,
        interviewDate: daysAgo(30),
        investAddress: '客户办公楼二楼会议室',
        ourMeetingStaff: '韩立群、欧阳振华',
        customerMeetingStaff: '总经理、仓储部经理',
        proContacts: [
          { contactName: '钱雨泽', contactPosition: '仓储部经理', contactPhone: '13800023451' },
          { contactName: '俞安澜', contactPosition: '调度主管', contactPhone: '13800023452' },
        ],
        establishDate: '2009-04-16 00:00:00',
        registeredNumber: '913205850012345678',
        legalName: '钱柏言',
        firmNature: '民营',
        registeredMoney: '5000万元',
        actuallyMoney: '5000万元',
        registeredAddress: '太仓市浮桥镇疏港路 18 号',
        businessAddress: '太仓市浮桥镇疏港路 18 号',
        isListedCompany: 0,
        topClassCompany: '',
        benefitOwners: '钱柏言',
        professionPraise: 1,
        businessRange: '钢材仓储、装卸、加工配送',
        shareholderInfo: '钱柏言持股 70%，员工持股平台 30%',
        preYearAssets: 6820,
        preYearProfits: 512,
        chargeLevel: 2,
        legalInfo: 1,
        signCustomInfo: '与六家贸易商签有年度仓储合同',
        manageComment: '出入库台账齐全，货权标识清楚。',
        proCreditLogisticsInfo: {
          pledgeLimit: '',
          pledgeExpiryDate: '',
          pledgeRemarks: '',
          mortgageLimit: '300万',
          mortgageExpiryDate: '2027-06-30',
          mortgageRemarks: '两台行车抵押给当地银行。',
        },
        warehouseName: `${customerName.replace('有限公司', '')}1号库`,
        goodsKind: '热轧卷板、螺纹钢',
        upperCustomer: '两家华东钢厂',
        lowerCustomer: '周边加工厂',
        monthCooperate: 1.2,
        creditQuota: 800,
        riskAndPolicy: '同库存放他方货物，要求分区堆放并每月盘点。',
        mainTalkContent: '对方同意开放远程查询，并按月提供库存清单。',
      }

/**
 * Value of investType for which the report leaves out the department involved and the description
 * of the cooperation.
 */
const SUPPLIER = 1

/**
 * For types other than SUPPLIER the two cooperation fields are added; for SUPPLIER they are absent
 * rather than empty, because spreading false adds no keys. Without a warehouse name, the warehouse
 * list still holds one blank entry, just as the list of railway lines does, so code that reads the
 * first entry finds an object. The nested objects are new on each call, so changing one report
 * does not affect another.
 */
export const findingsOfReport = (
  investType: number,
  warehouseName = '',
  depName = '',
): Partial<InvestigationReport> => ({
  contactName: '钱雨泽、俞安澜',
  address: '太仓市浮桥镇疏港路 18 号',
  investInfo: '场地硬化完好，监控无死角；出库须凭纸质提单和短信双重确认，货权管理可靠。',
  ...(investType !== SUPPLIER && {
    involvedDepName: depName,
    cooperationDescription: '我司货物存放于独立库区，由对方负责装卸和短驳。',
  }),
  otherInfo: '汛期低洼库区须提前垫高堆放。',
  proContacts: [{ contactName: '钱雨泽', contactPosition: '仓储部经理', contactPhone: '13800023451' }],
  proLogisticsInvestReportManage: {
    manageType: 1,
    developHistory: '2009 年建库，2018 年扩建二期。',
    staffNumber: 68,
    staffInfo: '管理 9 人，装卸 42 人，安保 17 人',
    workStartTime: '08:00',
    workEndTime: '17:30',
    isSupportOverwork: 1,
    isSupportLadingbill: 1,
    isHasSysteminfo: 1,
    currentStorage: '3.6万吨',
    mainFactory: '华东两家钢厂',
    monthThroughput: '8万吨',
    priceInfo: '入库 12 元/吨，仓储 0.3 元/吨/天',
    freeDays: 1,
    manageStandard: 4,
    manageInfo: '堆位标识清楚，通道畅通',
    otherService: '开平、配送',
    otherServiceRemarks: '',
  },
  proLogisticsInvestReportSysteminfo: {
    systemName: '库存管理系统',
    systemDeveloper: '自主开发',
    isSupportRemote: 1,
    isExternalInterface: 0,
    isMonitorSystem: 1,
    isExternalConnect: 0,
  },
  proLogisticsInvestReportProperty: [
    {
      propertyName: '厂房',
      propertyAmount: '2幢',
      propertyValue: '2600万元',
      isPropertyPledge: 1,
      propertyRemarks: '抵押给当地银行，2027 年到期。',
    },
    { propertyName: '行车', propertyAmount: '8台', propertyValue: '640万元', isPropertyPledge: 0 },
  ],
  proLogisticsInvestReportRisk: { isRelateTrade: 0, isAreaUnique: 1, otherInfo: '' },
  proLogisticsInvestReportLocation: {
    instockWay: '汽运、水运',
    outstockWay: '汽运',
    weighingWay: '电子地磅',
    stationInfo: '两处门岗，24 小时值守',
  },
  proLogisticsInvestReportWarehouse: warehouseName
    ? [
        {
          warehouseName,
          locationType: 1,
          locationSize: 12_000,
          goodsKind: '热轧卷板',
          maxCapacity: 4,
          loadEquipment: 1,
          equipmentAmount: 8,
          maxTon: 32,
        },
      ]
    : [{}],
  proLogisticsInvestReportEquipment: [
    {
      processType: '开平',
      processKind: '热轧卷板',
      processLineAmount: 2,
      processAbility: 6000,
      processTimes: 12,
    },
  ],
  proLogisticsInvestReportWharf: [
    {
      wharfName: '浮桥内河码头',
      wharfLength: '180米',
      wharfParkAmount: 2,
      wharfSize: 3600,
      wharfMaxCapacity: 1000,
      wharfMaxDepth: 3.5,
      loadEquipment: 2,
      equipmentAmount: 2,
      maxTon: 40,
      loadRate: '每小时 200 吨',
      shortDistance: 0.8,
    },
  ],
  proLogisticsInvestReportRailwayLine: [{}],
})

/**
 * One object for all warehouses. A spread or Object.assign copies only the top level, so the
 * contactList array and its entries remain shared between the copies; clone them before editing
 * the contacts of a single warehouse. Most measures are texts that include their unit, whereas
 * counts such as berthageNum are plain numbers, so the two kinds cannot be calculated with in the
 * same way.
 */
export const findingsOfWarehouse: Partial<WarehouseInfoForm> = {
  siteOwnership: '自有',
  previousHandlingCapacity: '8万吨/月',
  monitoringDevice: 1,
  fitStoreVariety: '卷板、建材',
  address: '太仓市浮桥镇疏港路 18 号',
  mainCooperationCompany: '六家钢材贸易商',
  mainProduceCompany: '华东两家钢厂',
  takeGoodsPlace: '办公楼一楼',
  softwareDeveloperCompany: '自主开发',
  warehouseReportWay: '系统台账',
  softwareLimit: '6年',
  hasLongQuery: 1,
  hasSoftwarePort: 0,
  outdoorArea: '20000平米',
  indoorArea: '12000平米',
  outdoorCraneTonnage: '40吨',
  indoorCraneTonnage: '32吨',
  outdoorCraneNum: 3,
  indoorCraneNum: 8,
  wharfName: '浮桥内河码头',
  berthageNum: 2,
  wharfMaxTonnage: '1000吨',
  shorelineLength: '180米',
  maxDepth: '3.5米',
  wharfCraneTonnage: '40吨',
  wharfCraneNum: 2,
  wharfArea: '3600平米',
  unloadSpeed: '200吨/小时',
  shortBargeDistance: '0.8公里',
  mainLane: '太仓至无锡、常州',
  allCharge: '28元/吨',
  carShipJoin: '18元/吨',
  warehouseInCharge: '12元/吨',
  warehouseOutCharge: '12元/吨',
  hoistingCharge: '8元/吨',
  transferCharge: '2元/吨',
  retallyCharge: '10元/吨',
  freeDay: '30天',
  warehouseCharge: '0.3元/吨/天',
  deliverWorkTime: '08:00-17:30',
  overtimeCharge: '5元/吨',
  billWorkTime: '08:30-17:00',
  processType: '1,3',
  processRemarks: '剪切须提前一天预约',
  remarks: '节假日照常收发货。',
  contactList: [
    { contactName: '钱雨泽', mobilePhone: '13800023451', phone: '0512-5366 1100', remarks: '仓储部经理' },
    { contactName: '俞安澜', mobilePhone: '13800023452', phone: '0512-5366 1102', remarks: '调度主管' },
  ],
}

/** Texts of a visit, by template. */
export const textsOfVisit: Record<number, Partial<LogisticsInterviewDetail>> = {
  3: {
    field0: daysAgo(20).slice(0, 10),
    field1: '客户公司三楼会议室',
    field2: '签订年度仓储合同，明确货权标识和出库凭证。',
    field3: '仓储部经理、法务专员',
  },
  4: {
    field1: '客户库区',
    field2: '抽查两垛货物，标识与台账一致；提醒对方雨季前检修排水。',
    field3: '仓储部经理',
    field4: '入库 6200 吨，出库 5800 吨',
    field5: '3.6万吨',
  },
  8: {
    field1: '相邻库区货主与仓库发生货权纠纷，现场有封条。',
    field2: '我司货物在独立库区，暂未受影响，但出库效率下降。',
    field3: '本周内将 1200 吨卷板移至另一仓库，并暂停新增入库。',
    field4: '对方承诺三日内书面说明情况。',
  },
}

/** Results of an inventory check in one warehouse. */
export function countOf(
  customerName: string,
  warehouseName: string,
  [pieces, tons]: [pieces: number, tons: number],
) {
  // Makes one stock line. Only a line marked isOff takes on the difference; the others report
  // equal book and real figures. With pieces -2 and tons -41.3, the line of 620 pieces and
  // 12,406.4 tons becomes 618 and 12,365.1. Rounding to three decimals removes floating-point
  // noise from the sum, but the difference itself is stored unrounded, so tons should have no more
  // than three decimals. The reason depends on tons alone: a difference in pieces only leaves it
  // empty.
  const line = (varietyName: string, number: number, weight: number, isOff = false) => ({
    companyName: customerName,
    warehouseName,
    varietyName,
    accountsNumber: number,
    realNumber: number + (isOff ? pieces : 0),
    differenceNumber: isOff ? pieces : 0,
    accountsWeight: weight,
    realWeight: Number((weight + (isOff ? tons : 0)).toFixed(3)),
    differenceWeight: isOff ? tons : 0,
    differenceReason: isOff && tons ? '出库单当日未入账，次日已补录。' : '',
  })
  // The check covers one warehouse of one company, so both summaries carry the same totals.
  // Spreading gives each its own copy.
  const difference = { sumDiffNumber: pieces, sumDiffWeight: tons }
  // The totals are written out and must match the lines below: 620 + 480 + 190 is 1290 pieces, and
  // 12,406.4 + 4320 + 1706.2 is 18,432.6 tons. Exactly one line is marked as off, so the whole
  // difference shows up once and the real totals agree as well; marking a second line would count
  // it twice. The closing satisfies checks the fields against InventoryReport but keeps the exact
  // type, so callers see them as present rather than optional.
  return {
    totalAccountsNumber: 1290,
    totalAccountsWeight: 18_432.6,
    totalRealNumber: 1290 + pieces,
    totalRealWeight: Number((18_432.6 + tons).toFixed(3)),
    inventoryWarehousesList: [{ warehouseName, ...difference }],
    inventoryCompanysList: [{ companyName: customerName, ...difference }],
    inventoryCategoriesMap: {
      自有库存: [line('热轧卷板', 620, 12_406.4, true), line('螺纹钢', 480, 4320)],
      代管库存: [line('中厚板', 190, 1706.2)],
    },
    questionList: [
      {
        questionType: '现场管理',
        companyWarehouseName: warehouseName,
        description: '两垛卷板标识脱落。',
        requirements: '一周内补齐标识并拍照反馈。',
      },
    ],
    feedbackList: [
      {
        companyWarehouseReqName: warehouseName,
        questionSource: '上月盘点',
        description: '消防通道堆放托盘。',
        feedback: '已清理。',
      },
    ],
    dynamicList: [{ dynamicDesc: '二期库房计划下月启用。' }, {}],
    existProblems: '两垛卷板标识脱落，建议一周内补齐。',
  } satisfies Partial<InventoryReport>
}
