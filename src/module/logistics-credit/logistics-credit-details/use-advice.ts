import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { isAmount, isPositiveInteger } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import type { LogisticsStep } from '@/records/logistics-credit/steps'
import { codeOptions, type FormField } from '@/ui/input/fields'
import { useForm } from '@/ui/input/use-form'

/** Stands for a level that hasn't been chosen. */
const NO_LEVEL = '3'
const REDUCED = 3
/** Weights are in ten thousand tons. */
const DECIMALS = 4
const WITH_TEMPORARY = [1, 4]

/** What a step advises: the level of risk control, the amounts, and for some kinds a temporary line. */
export function useAdvice(record: LogisticsCreditApplication, { status, advice = {} }: LogisticsStep) {
  const { level, applied, notForReductions } = advice
  const isFree = !!notForReductions && same(record.creditType, REDUCED)
  const hasTemporary = WITH_TEMPORARY.some((type) => same(record.creditType, type))
  const start = {
    level: record.riskCtrlLevel ?? '',
    adviceMoney: record.adviceMoney ?? ((applied && record.applyMoney) || ''),
    adviceWeight: record.adviceWeight ?? ((applied && record.applyWeight) || ''),
    // What is 0 at the server still has to be filled in.
    temporaryMoney: record.temporaryMoney || '',
    temporaryWeight: record.temporaryWeight || '',
    expiryDate: day(record.expiryDate),
  }
  const isNumber = (value: unknown) => isAmount(String(value), DECIMALS)
  const amount = (
    field: keyof typeof start,
    label: string,
    unit: string,
    missing: string,
    wrong: string,
  ): FormField<typeof start> => ({
    label,
    field,
    unit,
    control: 'amount',
    decimals: DECIMALS,
    required: true,
    when: () => !field.startsWith('temporary') || hasTemporary,
    problem({ [field]: value }) {
      if (!String(value)) return missing
      const isRight = field === 'adviceMoney' ? isPositiveInteger : isNumber
      return !isRight(value) && wrong
    },
  })
  const fields: FormField<typeof start>[] = [
    {
      label: '风控级别',
      field: 'level',
      control: 'choice',
      options: codeOptions('0 物流部权限 1 一级风控 2 二级风控'),
      required: true,
      when: () => !!level,
      problem: ({ level: chosen }) => String(chosen) === '' && '请选择风控会议级别',
    },
    amount('adviceMoney', '建议授信固额', '万元', '请输入建议授信固额', '建议授信固额 请输入正整数'),
    amount(
      'adviceWeight',
      '建议固额重量',
      '万吨',
      '请输入建议固额重量',
      status === 14 ? '建议固额重请输入数字' : '建议固额重量请输入数字',
    ),
    amount('temporaryMoney', '建议临时金额', '万元', '请输入建议临时授信额度', '建议临时额度请输入数字'),
    amount('temporaryWeight', '建议临时重量', '万吨', '请输入建议临时授信重量', '建议临时重量请输入数字'),
    {
      label: '临额有效期',
      field: 'expiryDate',
      control: 'day',
      required: same(record.creditType, 4),
      when: () => hasTemporary,
      problem: ({ expiryDate }) => same(record.creditType, 4) && !expiryDate && '请选择建议临额有效期',
    },
  ]
  const form = useForm(isFree ? [] : fields, start)
  const chosenLevel = () => (level ? { riskCtrlLevel: form.entry.level || NO_LEVEL } : {})

  return {
    form,
    check: form.check,
    chosenLevel,
    /** What goes along with a pass; a refusal advises nothing. */
    passed: () => {
      const { level: _, temporaryMoney, temporaryWeight, ...rest } = form.entry
      return {
        ...chosenLevel(),
        ...rest,
        temporaryMoney: temporaryMoney || 0,
        temporaryWeight: temporaryWeight || 0,
      }
    },
    refused: () => ({ ...chosenLevel(), adviceMoney: '', adviceWeight: '' }),
  }
}
