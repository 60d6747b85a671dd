import { expect, test } from 'vitest'
import { isAccepted, meterCells } from './password-strength'

test.each([
  ['', false, 0],
  ['Aa1!Aa1', false, 0],
  ['abcdefgh', false, 1],
  ['abcdefg1', false, 2],
  ['Abcdefg1', true, 3],
  ['Abcdef 1', true, 3],
  ['abcdef密1', true, 3],
  ['Aa1!Aa1!Aa1!Aa1!x', false, 3],
])('"%s" is accepted: %s, and lights %i cells', (password, accepted, cells) => {
  expect(isAccepted(password)).toBe(accepted)
  expect(meterCells(password)).toHaveLength(cells)
})
