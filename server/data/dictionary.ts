/*
 * Flattens nested tables of codes and texts into one list of dictionary entries.
 * `createDictionary` adds the plain types first and the subclasses afterwards, because a subclass
 * needs the id that its parent received in the first pass. Ids are running numbers, so they depend
 * on the order of the tables, while type and value together identify an entry regardless of order.
 */
import type { CrmDictEntry } from '@/common/app'

/** Codes with their texts, by type. The texts of an array have the codes 1, 2, 3 … */
const types: Record<string, string[] | Record<string, string>> = {
  grade: {
    0: '公司领导',
    1: '事业部领导',
    2: '一级部门责任人',
    3: '二级部门责任人',
    4: '业务人员',
    5: '事业部运管中心',
  },
  login_type: ['手机', '电脑'],
  announce_type: ['通知', '制度', '喜报'],

  customer_type: ['客户', '供应商', '客商'],
  custom_supplier_first: {
    '01': '终端用户',
    '02': '贸易商',
    '03': '储运类法人',
    '04': '政府机构',
    '05': '加工类法人',
    '06': '生产企业',
  },
  group_accounts: ['国内贸易客户', '国内供应商', '关联公司'],
  custom_accounts: ['国内贸易客户', '国外贸易客户', '关联公司'],
  supplier_accounts: ['国内供应商', '国外供应商', '关联公司'],
  supplier_attribute: ['贸易', '物流', '贸易物流'],
  taxpayer_classify: ['一般纳税人', '小规模纳税人'],
  industry: { 1: '黑色金属冶炼', 2: '金属制品', 3: '批发贸易', 431: '废钢加工' },
  currency: { CNY: '人民币', USD: '美元' },
  base_type: ['自建基地', '合作基地'],
  process_equ: ['门式剪切机', '破碎线', '打包机'],
  distribute_channel: ['直销', '分销'],
  product_group: ['通用', '钢材'],
  credit_rate: ['AAA', 'AA', 'A'],
  company_scale: ['大型', '中型', '小型'],
  company_nature: ['国有企业', '民营企业', '外资企业'],
  pricing_process: ['国内标准', '出口'],
  capacity_res: ['年产能', '月产能'],
  trade_cond_code: { EXW: 'EXW', FOB: 'FOB' },
  enterprise_nature: ['国有控股', '民营控股', '外资控股', '个体经营', '其他'],

  credit_type: ['新增授信', '固额增加', '固额减少', '临时额度'],
  credit_classify: ['仓库', '国内货代', '国际货代', '国际承运人'],
  logistics_contract_type: ['仓储合同', '装卸合同', '运输合同'],
  use_status: ['正常使用', '冻结', '失效'],
  risk_ctrl_level: ['一级风控', '二级风控', '经济责任人权限', '事业部总经理权限', '额度池调用'],
  risk_degree: { 0: '无', 1: '短期', 2: '关注', 3: '预警', 4: '危机', 5: '诉讼', 6: '风险' },
  model_judge: ['可行', '有条件可行', '不可行'],

  interview_type_detail: [
    '前期拜访',
    '合作洽谈',
    '协议签订',
    '日常走访',
    '催款管理',
    '异议处理',
    '关系维护',
    '风险预警',
    '合作升级',
    '任务型走访表',
  ],
  interview_type_logistics: { 3: '协议签订', 4: '日常走访', 8: '风险预警' },
  invest_type: {
    '01': '钢铁生产类',
    '02': '工业制造类',
    '03': '地产开发类',
    '04': '公共建设类',
    '05': '建筑施工类',
    '06': '市场贸易类',
    '09': '废钢类',
  },
  site_type: ['厂房', '办公楼', '堆场'],
  site_owner: ['自有', '租赁'],
  device_ownership: ['自有', '租赁'],

  inventory_type: ['月度盘点', '抽查盘点', '专项盘点'],
  process_type: ['开平', '纵剪', '剪切', '冲压'],
}

/** Subclasses of the entries in `custom_supplier_first`. Their codes look like 101. */
const seconds: Record<string, string[]> = {
  '01': ['钢结构制造', '重型机械', '港口机械', '建筑施工'],
  '02': ['建材', '板材', '特钢'],
  '03': ['仓储类', '国内货代', '国际货代', '国际承运人', '报关行', '装卸类', '道路运输类', '铁路运输类'],
  '04': ['口岸管理'],
  '05': ['焊管', '剪切配送', '铸造'],
  '06': ['钢厂', '炉料'],
}

export function createDictionary(): CrmDictEntry[] {
  // Starts empty on each call, so callers get separate arrays with equal ids. `customer-sides.ts`
  // relies on that when it stores the ids of `process_equ` entries.
  const entries: CrmDictEntry[] = []
  // The length is read before the push, so ids run from "1" without gaps. `grade` takes "1" to "6"
  // and `login_type` goes on with "7"; a type inserted between them would shift all later ids.
  const add = (type: string, value: string, label: string, parentId = '') =>
    entries.push({ id: `${entries.length + 1}`, type, value, label, parentId })

  for (const [type, labels] of Object.entries(types)) {
    if (Array.isArray(labels)) labels.forEach((label, index) => add(type, `${index + 1}`, label))
    else for (const [value, label] of Object.entries(labels)) add(type, value, label)
  }
  // `filter` returns a separate array, so the entries added inside the loop are not visited
  // themselves.
  for (const first of entries.filter(({ type }) => type === 'custom_supplier_first')) {
    // Each first class needs a key in `seconds`, even with an empty list, or this throws. `Number`
    // drops the leading zero: "03" and index 5 give "306". A tenth text would give four digits,
    // and `createCustomers`, which divides the code by 100 to find the first class, would no
    // longer find it.
    seconds[first.value]!.forEach((label, index) =>
      add('custom_supplier_second', `${Number(first.value)}0${index + 1}`, label, first.id as string),
    )
  }
  return entries
}
