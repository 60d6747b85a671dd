/*
 * Checks the colour that a state's text gives, then draws `FieldRows` to see what `fieldText` and
 * `fieldOpens` make of missing values and how long values wrap.
 */
import { h, render } from 'vue'
import { expect, test } from 'vitest'
import { stateTone } from './field-rows'
import FieldRows from './FieldRows.vue'

// The order of the patterns decides: "待提交" is faint although it begins with "待", and "不同意" is bad
// because that pattern is tried before the one with "同意".
test.each([
  ['good', '已生效 复核通过 审核通过 风控已完成 物流部内部审核通过 已评分 已回复 过会通过 通过 同意'],
  ['waiting', '待复核 待二级责任人复核 待评分 客户管理部审核 事业部分管总确认 一级风控中 已提交 审批中'],
  ['bad', '已驳回 已拒绝 已作废 否决 一票否决 终止 审核不通过 客户不准入 不同意'],
  ['faint', '草稿 待提交 已失效 已撤回'],
  [undefined, '-- -'],
])('%s: %s', (tone, states) => {
  for (const state of states.split(' ')) expect([state, stateTone(state)]).toEqual([state, tone])
})

test('a link without a value shows "--" and can’t be tapped', () => {
  const container = document.createElement('div')
  const open = () => {}
  // The last two rows both lack a value and differ only in `open`: the link shows "--", the plain
  // row stays empty.
  const rows = [
    { label: '客户', value: 'name' as const, open },
    { label: '部门', value: 'unit' as const, open },
    { label: '备注', value: 'unit' as const },
  ]
  render(h(FieldRows<{ name: string; unit?: string }>, { rows, record: { name: '恒屹' } }), container)
  expect([...container.querySelectorAll('dd')].map((each) => each.textContent.trim())).toEqual([
    '恒屹',
    '--',
    '',
  ])
  expect(container.querySelectorAll('dd button')).toHaveLength(1)
  render(null, container)
})

test('a range stays on one line, and a number that is too long for its line breaks', () => {
  // Must be in the document: a detached element has no layout, and its heights would be 0.
  const container = document.body.appendChild(document.createElement('div'))
  container.style.width = '240px'
  const value = `逾期账龄为30-60天，项目代码2023-110105-04-01-123456-0001-2233-4455`
  render(h(FieldRows<string>, { rows: [{ label: '说明', value: () => value }], record: '' }), container)
  const [range, number] = [...container.querySelectorAll<HTMLElement>('dd span > span')]
  expect(number!.offsetHeight).toBe(range!.offsetHeight * 2)
  expect(container.querySelector('dd')!.scrollWidth).toBe(container.querySelector('dd')!.clientWidth)
  render(null, container)
  container.remove()
})
