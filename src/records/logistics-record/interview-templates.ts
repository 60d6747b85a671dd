import {
  saveInterviewForAgreement,
  saveInterviewForRisk,
  saveInterviewForUsual,
} from '@/api/logistics-interview'
import type { FieldValue } from '@/common/http'
import { same, type Code, type OperationResult } from '@/common/types'
import {
  logisticsInterviewAgreementCreate,
  logisticsInterviewRiskCreate,
  logisticsInterviewUsualCreate,
} from '@/module/logistics-investigate/logistics-investigate-create/pages'

/** A text field of a template. */
interface InterviewItem {
  field: 'field0' | 'field1' | 'field2' | 'field3' | 'field4' | 'field5'
  label: string
  /** Label on the page of the visit, if it differs there. */
  shown?: string
  /** Placeholder that tells the user what to write. */
  hint?: string
  /** Message if the field is empty when the user submits the visit. Without it the field is optional. */
  missing?: string
}

/** A template for visits to companies that store or transport goods. */
interface InterviewTemplate {
  type: number
  name: string
  /** Page with the form; `save` stores its texts. */
  form: typeof logisticsInterviewUsualCreate
  save(entry: Record<InterviewItem['field'] | 'id' | 'interviewStatus', FieldValue>): Promise<OperationResult>
  items: InterviewItem[]
  /** Sample text that shows the user what to write. */
  sample?: string
  /** Photos of the visit are required, with `signing` also photos of the signing. */
  photos?: boolean
  signing?: boolean
}

/** Type of the template for visits to a warehouse. */
export const RISK_WARNING = 8

const item = (
  field: InterviewItem['field'],
  label: string,
  missing = `${label}输入项不能为空`,
): InterviewItem => ({ field, label, missing })

export const interviewTemplates: InterviewTemplate[] = [
  {
    type: 3,
    name: '协议签订',
    form: logisticsInterviewAgreementCreate,
    save: saveInterviewForAgreement,
    items: [
      { ...item('field0', '走访日期', '签约时间不能为空'), shown: '签约时间' },
      item('field1', '签约地点'),
      { ...item('field3', '对方经办人员', '对方经办人员不能为空'), shown: '对方经办' },
      item('field2', '走访内容', '走访内容不能为空'),
    ],
    photos: true,
    signing: true,
  },
  {
    type: 4,
    name: '日常走访',
    form: logisticsInterviewUsualCreate,
    save: saveInterviewForUsual,
    items: [
      item('field1', '走访地点'),
      item('field3', '对方接待人员'),
      item('field4', '上期业务量'),
      { field: 'field5', label: '本期库存量' },
      item('field2', '走访内容'),
    ],
    photos: true,
  },
  {
    type: RISK_WARNING,
    name: '风险预警',
    form: logisticsInterviewRiskCreate,
    save: saveInterviewForRisk,
    items: [
      item('field1', '重大异常情况说明'),
      item('field2', '风险评估'),
      item('field3', '对策'),
      { field: 'field4', label: '其他', shown: '其它', hint: '了解到的其他关键信息' },
    ],
    sample:
      '客户近期有/无资产重组情况、重大诉讼情况，管理团队骨干核心人员变动情况，变动原因，该客户上下游长期合作伙伴有x，历史合作情况、项目，年合作量x，近期重大经营情况介绍。',
  },
]

export const interviewTemplateOf = (interviewType?: Code) =>
  interviewTemplates.find(({ type }) => same(type, interviewType))
