import type { Code } from '@/common/types'
import { same } from '@/common/types'

export type VisitSlot = 'field1' | 'field2' | 'field3' | 'field4' | 'field5'

/** A text field of a visit template. */
export interface VisitItem {
  slot: VisitSlot
  label: string
  /** Placeholder that tells the user what to write. */
  hint?: string
  /** Message if the field is empty when the user submits the visit. Without it the field is optional. */
  missing?: string
  /** Required for drafts, too. */
  always?: boolean
  /** A single line, without a limit. */
  line?: boolean
  /** Maximum number of characters. */
  max?: number
  /** Differences on the page of the visit: another label, or a field that is required only there. */
  detail?: { label?: string; required?: boolean }
}

/** A template for the report of a visit. */
export interface VisitTemplate {
  type: number
  name: string
  /** Server operation that saves its texts. */
  operation: string
  /** Sample text that shows the user what to write. */
  sample: string
  items: VisitItem[]
  /** Fields that are saved too, although the form doesn't show them. */
  also?: VisitSlot[]
  /** Its first field is the day of the visit. */
  dated?: boolean
  /** Has photos of the signing. */
  signing?: boolean
}

/** Type of visits that answer a task. They have pages of their own. */
export const TASK_TYPE = 10

const item = (slot: VisitSlot, label: string, hint?: string): VisitItem => ({
  slot,
  label,
  hint,
  missing: `${label}选项不能为空`,
  max: 1000,
})
const optional = (slot: VisitSlot, label = '其它', hint = '了解到的其它关键信息'): VisitItem => ({
  slot,
  label,
  hint,
  max: 1000,
})
const line = (slot: VisitSlot, label: string) => ({ ...item(slot, label), line: true, max: undefined })

export const visitTemplates: VisitTemplate[] = [
  {
    type: 1,
    name: '前期拜访',
    operation: 'saveInterviewParentVisitInfo',
    sample:
      '该公司成立于x年x月，注册资本x万元，股东为x（持股x%）、x（持股x%），企业性质为x（国有控股、国有独资、中外合资、上市公司或民营企业）。主要经营x业务，主营产品为x。据最近一期年报，总资产x万元，净资产x万元，负债x万元，资产负债率x%，主营业务收入x万元，利润总额x万元，净利润x万元。每月（每年）经营、生产或施工用量约x吨。上游主要为x，下游主要为x，合作模式为x。',
    items: [
      item('field1', '股东情况和企业性质', '股东持股比例、构成等'),
      item('field2', '经营品种和规模', '企业经营范围、产品等'),
      item('field3', '主要上下游客户及合作模式'),
      optional('field4'),
    ],
  },
  {
    type: 2,
    name: '合作洽谈',
    operation: 'saveInterviewHzqt',
    sample:
      '本次合作采用x业务模式，与客户已签订（拟签订）x合同，约定数量（采购量）x吨，单价x元/吨，付款条件为x，交货时间（账期）为x天，结算方式为x，结算周期为x天。逾期履约的，按x承担违约责任；发生争议时，通过x方式解决。',
    items: [
      item('field1', '主要合作模式', '合作的业务模式等'),
      item('field2', '预付款或者应收款周转期限'),
      item('field3', '盈利测算', '合作的投资回报等'),
      { ...item('field4', '有我司不可接受条款'), missing: '是否有我司不可接受条款选项不能为空' },
      optional('field5'),
    ],
  },
  {
    type: 3,
    name: '协议签订',
    operation: 'saveInterviewXyqd',
    sample:
      'x年x月x日，我司x（经办人）与对方x（姓名、职务）在x（地点）签订了《x合同》。请上传面签照片及合同扫描件。',
    signing: true,
    items: [
      {
        ...item('field1', '签约时间地点及对方经办人员'),
        detail: { label: '签到时间地点及对方经办人员' },
      },
      {
        ...optional('field2', '其它需要说明的面签情况', ''),
        detail: { label: '其他需要说明的面签情况', required: true },
      },
    ],
  },
  {
    type: 4,
    name: '日常走访',
    operation: 'saveInterviewRczf',
    dated: true,
    also: ['field5'],
    sample:
      'x年x月x日，我司x、x前往x（地点）走访客户，对方由x（姓名、职务）接待。双方主要就x进行了沟通；走访中了解到x。对方目前经营情况为x，后续合作前景为x。',
    items: [
      line('field1', '走访地点'),
      line('field2', '走访人员'),
      line('field3', '对方接待人员'),
      { ...item('field4', '走访情况'), max: undefined },
    ],
  },
  {
    type: 5,
    name: '催款管理',
    operation: 'saveInterviewCkgl',
    sample:
      '客户注册资本x万元，原授信额度x万元，目前应收款x万元，其中逾期x万元，已逾期x天，逾期原因为x。合同约定每月回款x万元，下月回款计划为：x日前支付x万元。如客户未按期付款，我司将采取x催收方案。',
    items: [
      item('field1', '逾期原因', '逾期回款的原因等'),
      item('field2', '回款计划', '回款原因等'),
      item('field3', '我司应对方案'),
      optional('field4'),
    ],
  },
  {
    type: 6,
    name: '异议处理',
    operation: 'saveInterviewYycl',
    sample: `一、采购环节：供应商交付货物的质量、数量是否与合同一致；增值税专用发票、钢厂质保书、需方质量和数量验收单等结算资料是否已核实、是否齐全；货物是否按时到达。
二、仓储环节：出入库磅差由谁承担；仓库是否及时放货，是否只凭我司提单放货。
三、销售环节：货物是否在客户处由合同指定人员签收，签收单是否已核实并由客户入账；客户对质量、数量是否有异议。
如有上述异议，请立即与相关方协商解决，并记录处理结果。`,
    items: [
      item('field1', '异议发生的环节'),
      item('field2', '异议情况', '对异议发生的情况说明'),
      item('field3', '当前处理情况或处理结果'),
    ],
  },
  {
    type: 7,
    name: '关系维护',
    operation: 'saveInterviewGxwh',
    sample:
      '该客户（供应商）自x年x月起与我司合作，平均每x天走访或电话沟通一次，主要沟通内容为x。目前合作情况为x，合作能否持续：x。请定期开展客户满意度调查。',
    items: [item('field1', '目前合作规模及增长情况'), item('field2', '未来新增合作情况'), optional('field3')],
  },
  {
    type: 8,
    name: '风险预警',
    operation: 'saveInterviewFxyj',
    sample:
      '客户近期是否发生资产重组或重大诉讼：x。核心管理团队有无变动及变动原因：x。长期合作的上下游客户为x。与我司的合作历史及合作项目为x，年业务量约x吨。近期重大经营事项：x。',
    items: [
      item('field1', '重大异常情况说明'),
      item('field2', '风险评估'),
      item('field3', '对策'),
      { ...optional('field4', '其他', '了解到的其他关键信息'), detail: { label: '其它' } },
    ],
  },
  {
    type: 9,
    name: '合作升级',
    operation: 'saveInterviewHzsj',
    sample:
      '客户自x年x月起与我司以x模式合作，累计供货（代理、配送）x吨。以往合作中交货是否及时、回款情况、有无逾期金额及催收情况：x。客户目前经营情况良好，上年度营业收入x万元，利润总额x万元，净利润x万元。合作升级的需求为x，方案为x，前景为x。',
    items: [{ ...item('field1', '客户近期扩张计划'), always: true }, optional('field2')],
  },
]

export const templateOf = (interviewType: Code | undefined) =>
  visitTemplates.find(({ type }) => same(type, interviewType))
