import type { Code } from '@/common/types'
import { same } from '@/common/types'

export type VisitSlot = 'field1' | 'field2' | 'field3' | 'field4' | 'field5'

/** One text of a visit template. */
export interface VisitItem {
  slot: VisitSlot
  label: string
  /** What belongs here. */
  hint?: string
  /** Says that it is missing when the visit is handed in; without it the text is optional. */
  missing?: string
  /** A single line, as long as it likes. */
  line?: boolean
  /** Where the record's page writes it in other words, or needs it though the form doesn't. */
  detail?: { label?: string; required?: boolean }
}

/** What a visit is written on. */
export interface VisitTemplate {
  type: number
  name: string
  /** The operation that stores its texts. */
  operation: string
  items: VisitItem[]
  /** Photos of the signing belong to it. */
  signing?: boolean
}

/** Answers a visit task; it has pages of its own. */
export const TASK_TYPE = 10

const item = (slot: VisitSlot, label: string, hint?: string): VisitItem => ({
  slot,
  label,
  hint,
  missing: `${label}选项不能为空`,
})
const optional = (slot: VisitSlot, label = '其它', hint = '了解到的其它关键信息'): VisitItem => ({
  slot,
  label,
  hint,
})
const line = (slot: VisitSlot, label: string) => ({ ...item(slot, label), line: true })

export const visitTemplates: VisitTemplate[] = [
  {
    type: 1,
    name: '前期拜访',
    operation: 'saveInterviewParentVisitInfo',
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
    signing: true,
    items: [
      {
        ...item('field1', '签约时间地点及对方经办人员'),
        detail: { label: '签到时间地点及对方经办人员' },
      },
      {
        slot: 'field2',
        label: '其它需要说明的面签情况',
        detail: { label: '其他需要说明的面签情况', required: true },
      },
    ],
  },
  {
    type: 4,
    name: '日常走访',
    operation: 'saveInterviewRczf',
    items: [
      line('field1', '走访地点'),
      line('field2', '走访人员'),
      line('field3', '对方接待人员'),
      item('field4', '走访情况'),
    ],
  },
  {
    type: 5,
    name: '催款管理',
    operation: 'saveInterviewCkgl',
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
    items: [item('field1', '目前合作规模及增长情况'), item('field2', '未来新增合作情况'), optional('field3')],
  },
  {
    type: 8,
    name: '风险预警',
    operation: 'saveInterviewFxyj',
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
    items: [item('field1', '客户近期扩张计划'), optional('field2')],
  },
]

export const templateOf = (interviewType: Code | undefined) =>
  visitTemplates.find(({ type }) => same(type, interviewType))
