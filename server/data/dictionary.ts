import type { CrmDictEntry } from '@/common/app'

/** Types of codes with their texts; the codes count from 1 where none are given. */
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
  custom_supplier_first: { '01': '终端用户', '02': '贸易商', '03': '仓储物流', '04': '加工企业' },
  credit_type: ['新增授信', '固额增加', '固额减少', '临时额度', '额度延期'],
  credit_classify: ['赊销', '预付', '信用证'],
  use_status: ['正常使用', '冻结', '失效'],
  risk_ctrl_level: ['一级风控', '二级风控', '经济责任人权限', '事业部总经理权限', '额度池调用'],
  risk_degree: ['低', '中', '高'],
  interview_type_detail: ['日常走访', '新客户走访', '签约走访', '逾期走访', '高层走访'],
  interview_type_logistics: { 3: '仓库走访', 4: '承运商走访', 8: '监管走访' },
  invest_type: ['贸易客户', '终端客户', '钢厂', '仓库'],
  inventory_type: ['月度盘点', '抽查盘点', '专项盘点'],
  announce_type: ['通知', '制度', '喜报'],
  device_ownership: ['自有', '租赁'],
  site_owner: ['自有', '租赁'],
}

/** Entries below one of another type. */
const seconds: Record<string, string[]> = {
  '01': ['钢结构制造', '重型机械', '港口机械'],
  '02': ['建材', '板材'],
  '03': ['仓库', '承运商'],
  '04': ['焊管', '铸造'],
}

export function createDictionary(): CrmDictEntry[] {
  const entries: CrmDictEntry[] = []
  const add = (type: string, value: string, label: string, parentId = '') =>
    entries.push({ id: `${entries.length + 1}`, type, value, label, parentId })

  for (const [type, labels] of Object.entries(types)) {
    if (Array.isArray(labels)) labels.forEach((label, index) => add(type, `${index + 1}`, label))
    else for (const [value, label] of Object.entries(labels)) add(type, value, label)
  }
  for (const first of entries.filter(({ type }) => type === 'custom_supplier_first')) {
    seconds[first.value]!.forEach((label, index) =>
      add('custom_supplier_second', `${first.value}0${index + 1}`, label, first.id as string),
    )
  }
  return entries
}
