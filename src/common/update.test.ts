/*
 * Checks when the user may go on: `updateType` 2 outweighs both flags, otherwise either flag
 * blocks.
 */
import { expect, test } from 'vitest'
import { mayGoOn } from './update'

test.each([
  [{}, true],
  [{ isUpdate: true, isForce: true, updateType: '2' }, true],
  [{ isUpdate: false, isForce: true }, false],
  [{ isUpdate: true, updateType: 1 }, false],
])('%o lets the user go on: %s', (answer, goesOn) => {
  expect(mayGoOn(answer)).toBe(goesOn)
})
