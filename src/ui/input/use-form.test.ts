/*
 * Checks `useForm` without drawing a form: which problems `check` reports, and how values set by
 * the user and values filled in from a record get along. `set` marks a field as changed and
 * carries the change on to dependent fields and texts, while `fill` does neither and leaves
 * changed fields alone. `saved` ends that protection, so the order of these calls decides which
 * value wins.
 */
import { expect, test, vi } from 'vitest'
import { RequestFailure } from '@/common/http'
import type { FormField } from './fields'
import { useForm } from './use-form'

/**
 * The ids are empty texts until something is chosen, and numbers afterwards.
 */
interface Visit {
  companyId: string | number
  depId: string | number
  kind: string
  reason: string
}
/**
 * Reads `companyId` as soon as it is called, so the effect that loads the options runs again when
 * the company changes. Companies other than 1 fail, which leaves the field without options.
 */
const departments = vi.fn(async ({ companyId }: Visit) =>
  companyId === 1 ? [{ value: 11, text: '线材部' }] : Promise.reject(new RequestFailure('error')),
)
const fields: FormField<Visit>[] = [
  {
    label: '一级部门',
    field: 'companyId',
    control: 'choice',
    options: [{ value: 1, text: '浙北建材部' }],
    required: true,
  },
  {
    label: '二级部门',
    field: 'depId',
    control: 'choice',
    dependsOn: 'companyId',
    options: departments,
    required: true,
  },
  { label: '类型', field: 'kind', control: 'text', problem: ({ kind }) => kind === '?' && '类型不对' },
  {
    label: '原因',
    field: 'reason',
    control: 'long',
    when: ({ kind }) => kind === '其他',
    required: true,
    draft: true,
  },
]

test('a form shows all problems, returns the first one, and hides each when its field changes', () => {
  const form = useForm(fields, { companyId: '', depId: '', kind: '?', reason: '' })
  expect(form.check()).toBe('请选择一级部门')
  expect(form.problems).toEqual({ companyId: '请选择一级部门', depId: '请选择二级部门', kind: '类型不对' })
  form.set('companyId', 1)
  // Changing the company also empties the department, and emptying a field removes its message.
  // Only the problem of the independent field stays.
  expect(Object.keys(form.problems)).toEqual(['kind'])
  form.set('depId', 11)
  form.set('kind', '日常')
  expect(form.check()).toBeUndefined()
  // This value makes the reason visible, and only visible fields are checked.
  form.set('kind', '其他')
  expect(form.check()).toBe('请输入原因')
  // A draft may be saved without the reason.
  expect(form.check({ isDraft: true })).toBeUndefined()
})

test('a change by the user empties dependent fields, a stored record does not', async () => {
  const form = useForm(fields, { companyId: '', depId: '', kind: '', reason: '' })
  // Missing values become empty texts. The department stays although its company is filled in with
  // it, since `fill` doesn't empty dependent fields.
  form.fill({ companyId: 1, depId: 11, kind: undefined, reason: null })
  expect(form.entry).toEqual({ companyId: 1, depId: 11, kind: '', reason: '' })
  await expect.poll(() => form.options.depId).toHaveLength(1)

  form.set('companyId', 2)
  expect(form.entry.depId).toBe('')
  // The record still says company 1, but the user's 2 counts as changed and stays. `kind` is
  // untouched and takes the new value.
  form.fill({ companyId: 1, depId: 11, kind: '日常', reason: '' })
  expect(form.entry).toMatchObject({ companyId: 2, kind: '日常' })
  await expect.poll(() => departments.mock.lastCall![0].companyId).toBe(2)
  expect(form.options.depId).toBeUndefined() // the departments of the other company are gone
})

test('a choice keeps the text of the stored record until the user chooses again', async () => {
  const customer: FormField<{ id: string | number; name: string }> = {
    label: '客户',
    field: 'id',
    text: 'name',
    control: 'choice',
    options: [{ value: 2, text: '苏州启屿精密管业有限公司' }],
  }
  const form = useForm([customer], { id: '', name: '' })
  form.fill({ id: 1, name: '上海旧客户' })
  await expect.poll(() => form.options.id).toHaveLength(1)
  expect(form.entry).toEqual({ id: 1, name: '上海旧客户' })
  form.set('id', 2)
  // Choosing marks the name as changed along with the id. Otherwise this would put the old
  // customer's name beside the new id.
  form.fill({ id: 1, name: '上海旧客户' })
  expect(form.entry).toEqual({ id: 2, name: '苏州启屿精密管业有限公司' })
})

test('an amount must be a positive number with at most two decimals', () => {
  const form = useForm([{ label: '额度', field: 'money', control: 'amount', required: true }], { money: '' })
  expect(form.check()).toBe('请输入额度')
  // An empty amount counts only as missing; the format is checked once there is text.
  form.set('money', '-5')
  expect(form.check()).toBe('额度须为数字，最多2位小数')
  form.set('money', '1200.5')
  expect(form.check()).toBeUndefined()
})

test('`onChange` runs only for changes by the user, and a reload keeps only unsaved changes', async () => {
  const changes: string[] = []
  const form = useForm(
    [
      ...fields,
      {
        label: '走访人员',
        field: 'people',
        text: 'names',
        control: 'several',
        options: [
          { value: 4, text: '沈慕言' },
          { value: 5, text: '顾知远' },
        ],
      },
    ],
    { companyId: '', depId: '', kind: '', reason: '', people: '', names: '' },
    { onChange: (field) => changes.push(field) },
  )
  const stored = { companyId: 1, depId: 11, kind: '日常', reason: '', people: '4', names: '沈慕言' }
  form.fill(stored)
  expect(changes).toEqual([])
  await expect.poll(() => form.options.people).toHaveLength(2)
  form.set('people', '4,5')
  expect(form.entry.names).toBe('沈慕言,顾知远')
  // From here on 4,5 counts as stored, so the next `fill` may replace it with 4, while the later
  // change of `kind` is kept.
  form.saved()
  form.set('kind', '其他')
  // `names` changed along with `people` but isn't reported: `onChange` gets only the field that
  // was set.
  expect(changes).toEqual(['people', 'kind'])
  form.fill(stored)
  expect(form.entry).toMatchObject({ people: '4', kind: '其他' })
})
