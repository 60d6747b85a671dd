import { watch, type Ref } from 'vue'
import type { LogisticsCreditApplication } from '@/api/logistics-credit'
import { firstGiven, isAmount, isPositiveInteger, readAmount, toNumber, type Amount } from '@/common/amounts'
import { day } from '@/common/dates'
import { same } from '@/common/types'
import { riskLevels, settableLevels } from '@/records/logistics-credit/codes'
import type { LogisticsStep } from '@/records/logistics-credit/steps'
import { optionText, type FormField } from '@/ui/input/fields'
import { useForm } from '@/ui/input/use-form'

/** Sent if no level is chosen. */
const NO_LEVEL = '3'
const REDUCED = 3
const WITH_TEMPORARY = [1, 4]
/** Status at which amounts are advised for the first time. */
const FIRST = 4

/**
 * Fields for the advice of a step: the risk-control level, the amounts, and for some types a temporary line. If the
 * application changes meanwhile, fields that the user hasn't edited take the new values.
 */
export function useAdvice(
  record: Readonly<Ref<LogisticsCreditApplication>>,
  { status, advice = {} }: LogisticsStep,
) {
  const { level, applied, notForReductions } = advice
  const isOf = (type: number) => same(record.value.creditType, type)
  const isFree = !!notForReductions && isOf(REDUCED)
  const hasTemporary = WITH_TEMPORARY.some(isOf)
  const advised = (own: Amount, applying: Amount) =>
    readAmount(applied ? firstGiven(own, applying) : own) ?? ''
  /** Before the first advice, the server also stores 0 for an amount that nobody has entered: show an empty field. */
  const temporary = (amount: Amount) =>
    status === FIRST && !toNumber(amount) ? '' : (readAmount(amount) ?? '')
  const startOf = (credit: LogisticsCreditApplication) => ({
    level: same(credit.riskCtrlLevel, NO_LEVEL) ? '' : (credit.riskCtrlLevel ?? ''),
    levelText: optionText(riskLevels, credit.riskCtrlLevel) ?? '',
    adviceMoney: advised(credit.adviceMoney, credit.applyMoney),
    adviceWeight: advised(credit.adviceWeight, credit.applyWeight),
    temporaryMoney: temporary(credit.temporaryMoney),
    temporaryWeight: temporary(credit.temporaryWeight),
    expiryDate: day(credit.expiryDate),
  })
  type Entry = ReturnType<typeof startOf>
  const isNumber = (value: unknown) => isAmount(String(value), Infinity)
  const amount = (
    field: keyof Entry,
    label: string,
    unit: string,
    missing: string,
    wrong: string,
  ): FormField<Entry> => ({
    label,
    field,
    unit,
    control: 'amount',
    // Amounts from the application may have any number of decimals.
    decimals: Infinity,
    required: true,
    when: () => !field.startsWith('temporary') || hasTemporary,
    problem({ [field]: value }) {
      if (!String(value)) return missing
      const isRight = field === 'adviceMoney' ? isPositiveInteger : isNumber
      return !isRight(value) && wrong
    },
  })
  const fields: FormField<Entry>[] = [
    {
      label: '风控级别',
      field: 'level',
      text: 'levelText',
      control: 'choice',
      options: settableLevels,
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
      required: isOf(4),
      when: () => hasTemporary,
      problem: ({ expiryDate }) => isOf(4) && !expiryDate && '请选择建议临额有效期',
    },
  ]
  const form = useForm(isFree ? [] : fields, startOf(record.value), { autosave: false })
  watch(record, (credit) => form.fill(startOf(credit)))
  const chosenLevel = () =>
    level ? { riskCtrlLevel: form.entry.level === '' ? NO_LEVEL : form.entry.level } : {}

  return {
    form,
    check: form.check,
    chosenLevel,
    /** Fields to send with an approval. A refusal sends no advice. */
    passed() {
      const { adviceMoney, adviceWeight, temporaryMoney, temporaryWeight, expiryDate } = form.entry
      return {
        ...chosenLevel(),
        adviceMoney,
        adviceWeight,
        temporaryMoney: temporaryMoney || 0,
        temporaryWeight: temporaryWeight || 0,
        expiryDate,
      }
    },
    refused: () => ({ ...chosenLevel(), adviceMoney: '', adviceWeight: '' }),
  }
}
