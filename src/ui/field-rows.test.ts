import { expect, test } from 'vitest'
import { stateTone } from './field-rows'

test.each([
  ['good', '已生效 复核通过 审核通过 风控已完成 物流部内部审核通过 已评分 已回复 过会通过 通过 同意'],
  ['waiting', '待复核 待二级责任人复核 待评分 客户管理部审核 事业部分管总确认 一级风控中 已提交 审批中'],
  ['bad', '已驳回 已拒绝 已作废 否决 一票否决 终止 审核不通过 客户不准入 不同意'],
  ['faint', '草稿 待提交 已失效 已撤回'],
  [undefined, '-- -'],
])('%s: %s', (tone, states) => {
  for (const state of states.split(' ')) expect([state, stateTone(state)]).toEqual([state, tone])
})
