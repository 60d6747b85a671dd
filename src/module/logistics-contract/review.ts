import type { Id, OperationResult } from '@/common/types'
import type { Papers } from '@/api/logistics-contract'
import { chinaText, day } from '@/common/dates'
import { toDoChanged } from '@/common/to-do-changed'
import type { DecisionStep } from '@/ui/decision/step'
import { codeOptions, type FormField } from '@/ui/input/fields'

/**
 * Day of a date, which may also be a time stamp. Always in China time: the date is sent back, and must be the same on
 * every phone.
 */
export const dayOf = (date: unknown): string =>
  day(/^\d+$/.test(String(date)) ? chinaText(Number(date)) : ((date ?? '') as string))

export const span = (start: unknown, end: unknown) => `${dayOf(start) || '--'} 至 ${dayOf(end) || '--'}`

/** The server also writes "--" for an empty field. */
const isMissing = (value: unknown) => ['', '--'].includes(String(value ?? '').trim())

/** A required field. `noun` is its name in the error text. */
export const needed = <Entry extends object>(
  field: FormField<Entry>,
  noun = field.label,
): FormField<Entry> => ({
  ...field,
  required: true,
  problem: (entry) => isMissing(entry[field.field]) && `${noun}不能为空`,
})

/** Original papers that must be available. */
export const paperFields: FormField<Papers>[] = [
  needed({ label: '合同原件', field: 'hasContract', control: 'choice', options: codeOptions('0 有 1 无') }),
  needed({
    label: '担保原件',
    field: 'hasGuarantee',
    control: 'choice',
    options: codeOptions('0 有 1 无 2 无担保'),
  }),
]

interface Review {
  title: string
  id: Id
  supplierName?: string | null
  companyName?: string | null
  check: DecisionStep['check']
  refresh?: DecisionStep['refresh']
  send(decision: { rejectStatusRd: string; optionRd: string; opinion: string }): Promise<OperationResult>
}

/** Step in which the user approves or refuses a contract. */
export const reviewStep = ({
  title,
  id,
  supplierName,
  companyName,
  check,
  refresh,
  send,
}: Review): DecisionStep => ({
  title,
  record: `${title} ${id}`,
  subject: {
    name: supplierName || '--',
    amount: '',
    unit: '',
    facts: [{ label: '一级部门', value: () => companyName || '--' }],
  },
  heading: '发表复核意见 :',
  choices: [
    { code: '1', label: '通过', opinion: '通过。' },
    { code: '0', label: '拒绝', opinion: '拒绝。' },
  ],
  start: '1',
  opinion: { placeholder: '非必填，如拒绝，请填写拒绝原因。' },
  check,
  confirm: ({ choice }) => `您的审核意见为：${choice.label}，请再次确认！`,
  post: ({ choice, opinion }) =>
    send({ rejectStatusRd: String(choice.code), optionRd: String(choice.code), opinion }),
  changed: toDoChanged,
  refresh,
})
