import type { QualityQuarterRow } from '@/api/customer-figures'
import { fixed, blankIfMissing, percent } from '@/common/amounts'
import type { FieldRow } from '@/ui/field-rows'

/** Rows of the table, which has a column for each quarter. */
export const qualityRows: FieldRow<QualityQuarterRow>[] = [
  { label: '业务类型', value: 'businessType' },
  { label: '授信额度(万元)', value: 'creditMoney', as: fixed },
  { label: '测算周转天数', value: 'planTurnoverDay' },
  { label: '测算月化资金回报率', value: 'planReturnRate', as: blankIfMissing(percent) },
  { label: '实际周转天数', value: 'realTurnoverDay' },
  { label: '实际月化资金回报率', value: 'realReturnRate', as: blankIfMissing(percent) },
  { label: '动态风险评估', value: 'riskDegree' },
  { label: '逾期情况', value: 'condition' },
]
