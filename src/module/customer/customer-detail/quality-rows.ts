import type { QualityQuarterRow } from '@/api/customer-figures'
import type { FieldRow } from '@/ui/field-rows'

const percent = (rate: unknown) => ((rate ?? '') === '' ? '' : `${String(rate)}%`)
const money = (amount: unknown) => Number(amount ?? 0).toFixed(2)

/** What is told of each quarter. */
export const qualityRows: FieldRow<QualityQuarterRow>[] = [
  { label: '业务类型', value: 'businessType' },
  { label: '授信额度', value: 'creditMoney', as: money },
  { label: '测算周转天数', value: 'planTurnoverDay' },
  { label: '测算月化资金回报率', value: 'planReturnRate', as: percent },
  { label: '实际周转天数', value: 'realTurnoverDay' },
  { label: '实际月化资金回报率', value: 'realReturnRate', as: percent },
  { label: '动态风险评估', value: 'riskDegree' },
  { label: '逾期情况', value: 'condition' },
]
