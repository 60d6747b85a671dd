import type { SteelMill } from '@/api/steel'

/** Steel mills of customers. One sheet is complete, the other one has few fields. */
export const steelMills: Record<string, SteelMill> = {
  连云港汇砺钢铁有限公司: {
    id: 16_001,
    steelCode: 'GC20260418001',
    deviceOwnership: 1,
    sinterType: '180 ㎡ 带式烧结机',
    sinterQuantity: 2,
    cokingType: '',
    cokingQuantity: 0,
    furnaceType: '1080 m³',
    furnaceQuantity: 2,
    convertorType: '120 t 顶底复吹',
    convertorQuantity: 2,
    millType: '棒材、高线',
    millQuantity: 3,
    proCstmrSteelLoadList: [
      { variety: '螺纹钢', capacity: '180 万吨', production: '142 万吨', workRate: '79%' },
      { variety: '高速线材', capacity: '90 万吨', production: '81 万吨', workRate: '90%' },
      { variety: '' },
    ],
    sourceCost: '焦炭外购自山西，到厂物流成本约 165 元/吨；铁矿石经连云港到港，短驳 22 元/吨。',
    investmentMoney: '总投资 68 亿元，单吨投资约 2500 元。',
    preOutput: '人均年产钢 980 吨',
    electricitySelfRate: '62%',
    cashFlow: '吨钢现金流约 120 元',
    saleCostRadius: '主要销往苏北、鲁南，半径 300 公里，运费 45 元/吨以内。',
    brandRecognitionDegree: '区域二线品牌，较一线品牌低 60 元/吨。',
    profitLossInfo: '上半年微利，二季度起环比改善。',
    capitalChainInfo: '银行授信 32 亿元，已用 21 亿元，无逾期。',
    financeReport: '上一年度审计报告及最新一期报表已收。',
    motive: '',
    continueEvaluate: '产能指标齐全，超低排放改造已完成，可持续。',
    patternReport: '见附件《业务模式说明》。',
  },
  芜湖汇岑炉料有限公司: { id: 16_002, steelCode: 'GC20260206002' },
}
