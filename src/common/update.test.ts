import { expect, test } from 'vitest'
import { isNewer, mayGoOn } from './update'

test.each([
  ['1.10.0', '1.9.0', true],
  ['1.9.0', '1.10.0', false],
  ['1.9', '1.9.0', false],
  ['2.0', '1.9.9', true],
  ['1.0.0', '', true],
  ['', '1.0.0', false],
  [0, '1.0.0', false],
] as const)('version %s newer than %s: %s', (version, than, newer) => {
  expect(isNewer(version, than)).toBe(newer)
})

test.each([
  [{}, true],
  [{ isUpdate: true, isForce: true, updateType: '2' }, true],
  [{ isUpdate: false, isForce: true }, false],
  [{ isUpdate: true, updateType: 1 }, false],
])('%o lets the user go on: %s', (answer, goesOn) => {
  expect(mayGoOn(answer)).toBe(goesOn)
})
