/*
 * Checks that `statusText` combines status, node and level, accepts codes as numbers or strings,
 * and answers "--" for combinations without a text.
 */
import { expect, test } from 'vitest'
import { statusText } from './codes'

test.each([
  [0, 0, 1, '草稿'],
  [0, 20, 2, '已驳回'],
  ['0', '10', '1', '待召集'],
  [0, 10, 2, '--'],
  [1, 30, 1, '业务组汇报'],
  [1, 80, 1, '总经理表决'],
  [1, 90, 1, '--'],
  [2, 50, 2, '暂停'],
  [3, 90, 1, '维护纪要'],
  [3, 100, 1, '已完成'],
  [undefined, undefined, undefined, '--'],
])('a meeting with status %s at node %s of level %s is %s', (status, node, level, text) => {
  expect(statusText({ status, node, level })).toBe(text)
})
