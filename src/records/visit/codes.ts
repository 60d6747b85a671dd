import { codeOptions } from '@/ui/input/fields'
import { TASK_TYPE, visitTemplates } from './templates'

// Codes of visits that the server's dictionary doesn't contain.

/** Visit types that filters offer. Records can also have type 10, the answer to a task. */
export const interviewTypeList = visitTemplates.map(({ type, name }) => ({ value: type, text: name }))

export const allInterviewTypes = [...interviewTypeList, { value: TASK_TYPE, text: '任务型走访表' }]

/** Types of visits to companies that store or transport goods. */
export const logisticsVisitTypeList = codeOptions('3 协议签订 4 日常走访 8 风险预警')

export const interviewStatusList = codeOptions(
  '0 待提交 1 待复核 3 复核通过 5 审核通过 7 待二级责任人复核 8 待评分 9 已评分',
)
