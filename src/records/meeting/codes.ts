import type { RiskMeeting } from '@/api/risk-meeting'
import { same, type Code } from '@/common/types'
import { codeOptions, optionText, textOptions } from '@/ui/input/fields'

// Codes of the online meetings of risk control.

/** True for the first level of risk control. Only its meetings have to be convened (待召集). */
export const isFirstLevel = ({ level }: Pick<RiskMeeting, 'level'>) => same(level, 1)
export const levelText = (level?: unknown) => (same(level, 1) ? '一级风控' : '二级风控')
export const levels = codeOptions('1 一级风控 2 二级风控')

/** Kinds of credits that a meeting decides about. */
export const creditTypes = codeOptions('-1 客户授信 1 物流授信 0 客户/物流授信 2 物流金融授信 3 供应链授信')
/** Kind of a single credit in a meeting. **These codes differ from `creditTypes`.** */
export const creditVarieties = codeOptions('0 客户授信 1 物流授信 3 供应链授信')

export const PAUSED = 2
export const CONVENING = 10
export const REPORTING = 30
export const SUMMARY = 90
export const OVER = 100

/** Steps of a running meeting: the business team reports, then one group after the other votes. */
export const steps = codeOptions(
  '30 业务组汇报 40 事业部总经理表决 50 职能组表决 60 领导组表决 70 风控小组长表决 80 总经理表决',
)

type Standing = Pick<RiskMeeting, 'status' | 'node' | 'level'>

export function statusText({ status, node, level }: Standing): string {
  const at = (code: Code) => same(node, code)
  if (same(status, 0)) {
    return at(0) ? '草稿' : at(20) ? '已驳回' : at(CONVENING) && isFirstLevel({ level }) ? '待召集' : '--'
  }
  if (same(status, 1)) return optionText(steps, node) ?? '--'
  if (same(status, PAUSED)) return '暂停'
  return same(status, 3) ? (at(SUMMARY) ? '维护纪要' : '已完成') : '--'
}

/** Possible results of a meeting. */
export const results = textOptions(['通过', '否决', '终止', '一票否决'])
