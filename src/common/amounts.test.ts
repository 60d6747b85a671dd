import { expect, test } from 'vitest'
import { fixed, isAmount, isPositiveInteger, sum, thousandBitSeparator } from './amounts'

test.each([
  [1234, '1,234.00', '1,234.00'],
  ['1000000', '1,000,000.00', '1,000,000.00'],
  [1000000.5, '1,000,000.5', '1,000,000.50'],
  ['1234.5678', '1,234.5678', '1,234.57'],
  [100, '100.00', '100.00'],
  [-1234, '-1,234.00', '-1,234.00'],
  [-100000.5, '-100,000.5', '-100,000.50'],
  [1.005, '1.005', '1.01'],
  [-0.001, '-0.001', '0.00'],
  [999.999, '999.999', '1,000.00'],
  ['1500万', '1,500.00', '1,500.00'],
  [0, '0.00', '0.00'],
  ['', '', '0.00'],
  [undefined, '', '0.00'],
  [null, '', '0.00'],
  ['abc', 'NaN', '0.00'],
])('%o is %s, with two decimals %s', (amount, kept, two) => {
  expect([thousandBitSeparator(amount), fixed(amount)]).toEqual([kept, two])
})

test('weights have three decimals', () => expect(fixed('1234.5', 3)).toBe('1,234.500'))

test.each([
  [[10.1, '20.2', undefined, null, '', 'abc'], 30.3],
  [[0.1, 0.2, -0.3], 0],
  [[], 0],
])('the sum of %o is %s', (amounts, total) => expect(sum(amounts)).toBe(total))

test.each([
  ['0', 2, true],
  ['1200.50', 2, true],
  ['1200.505', 2, false],
  ['1200.505', 3, true],
  ['12.', 2, false],
  ['.5', 2, false],
  ['-1', 2, false],
  ['1,200', 2, false],
  ['1e3', 2, false],
  ['', 2, false],
])('"%s" as an entry with %i decimals: %s', (text, decimals, right) => {
  expect(isAmount(text, decimals)).toBe(right)
})

test('whole numbers above 0 have plain digits', () => {
  expect(['12', 12, '0', '012', '1.5', '+12', '12 ', '', '1e3', undefined].filter(isPositiveInteger)).toEqual(
    ['12', 12],
  )
})
