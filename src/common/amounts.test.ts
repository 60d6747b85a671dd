/*
 * Checks how amounts are read, formatted, added up and aligned in columns. Tables pair an input
 * with its expected results, so a new case is usually one more row. The functions under test keep
 * no state, so rows and tests don't depend on their order.
 */
import { expect, test } from 'vitest'
import {
  fillDecimals,
  fixed,
  dashIfZero,
  isAmount,
  isPositiveInteger,
  ownDecimals,
  blankIfMissing,
  missingDecimals,
  percent,
  plain,
  readAmount,
  percentOf,
  sum,
  tons,
  tonsInWan,
  wan,
  wanTons,
  wanYuan,
  yuanInWan,
} from './amounts'

test.each([
  [[1000, '1000', '1,000.00', '1000万', '￥1,000', '1e3'], 1000],
  [[0, '0', '0.00', '-0'], 0],
  [[-12.5, '-12.50'], -12.5],
  [['', ' ', null, undefined, NaN, '面议', '--', '2026-01-05', 'A12'], undefined],
])('%o are read as %s', (amounts, number) => {
  // A set drops duplicates, so it equals the one-element set only if all spellings of the row give
  // the same value. It also treats -0 as 0.
  expect(new Set(amounts.map((amount) => readAmount(amount)))).toEqual(new Set([number]))
})

// 1.005 * 100 is 100.49999999999999 in binary; cutting it to 15 digits gives 100.5, which rounds
// to 101 and so to 1.01. -0.001 rounds to 0 and must lose its sign. Text with a unit keeps it in
// `plain`, while `fixed` takes only the number.
test.each([
  [1234, '1,234', '1,234.00', '1,234.00'],
  ['1000000', '1,000,000', '1,000,000.00', '1,000,000.00'],
  [1000000.5, '1,000,000.5', '1,000,000.5', '1,000,000.50'],
  ['1234.5678', '1,234.5678', '1,234.5678', '1,234.57'],
  ['12.50', '12.50', '12.50', '12.50'],
  ['1,234.50', '1,234.50', '1,234.50', '1,234.50'],
  ['1.2E7', '12,000,000', '12,000,000.00', '12,000,000.00'],
  [0.1 + 0.2, '0.3', '0.3', '0.30'],
  ['100.10000000000001', '100.1', '100.1', '100.10'],
  [-1234, '-1,234', '-1,234.00', '-1,234.00'],
  [-100000.5, '-100,000.5', '-100,000.5', '-100,000.50'],
  [-0.001, '-0.001', '-0.001', '0.00'],
  [999.999, '999.999', '999.999', '1,000.00'],
  [1.005, '1.005', '1.005', '1.01'],
  [-8.345, '-8.345', '-8.345', '-8.35'],
  ['1500万', '1,500万', '1,500万', '1,500.00'],
  [0, '0', '0.00', '0.00'],
  ['', '0', '0.00', '0.00'],
  [undefined, '0', '0.00', '0.00'],
  [null, '0', '0.00', '0.00'],
  ['面议', '面议', '面议', '0.00'],
])('%o: plain %s, ownDecimals %s, fixed %s', (amount, asIs, own, two) => {
  expect([plain(amount), ownDecimals(amount), fixed(amount)]).toEqual([asIs, own, two])
})

test('amounts have units, and missing ones are blank or "--"', () => {
  expect([wan(1234.5), wan(1234.5, ownDecimals), wanYuan('500', plain)]).toEqual([
    '1,234.50万',
    '1,234.5万',
    '500万元',
  ])
  expect([tons(1234.5), wanTons(500, tonsInWan), wan(12_345, yuanInWan)]).toEqual([
    '1,234.500吨',
    '0.050万吨',
    '1.23万',
  ])
  // `map` passes the index as a second argument. The wrapped format ignores it, but `wan` alone
  // would take it as its format.
  expect([undefined, 0, 5].map(blankIfMissing(wan))).toEqual(['', '0.00万', '5.00万'])
  expect([undefined, 0, 5].map(dashIfZero(wan))).toEqual(['--', '--', '5.00万'])
  // Here the dash replaces only the number, so the unit stays. With `dashIfZero(wan)` it replaces
  // both.
  expect(wan(0, dashIfZero(plain))).toBe('--万')
  expect(['0.00', '1,000.00'].map(dashIfZero(wan))).toEqual(['--', '1,000.00万'])
  expect([percent(12.5), percentOf(1, 8), percentOf('1,000.00', '8,000'), percentOf(1, '0.00')]).toEqual([
    ...['12.5%', '12.50%', '12.50%', '--'],
  ])
})

// `toBe` tells 0 from -0, so the third row also checks the sign of a total that is only a rounding
// error.
test.each([
  [[10.1, '20.2', undefined, null, '', 'abc'], 30.3],
  [['1,000.00', 500], 1500],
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
])('isAmount("%s", %i) is %s', (text, decimals, right) => {
  expect(isAmount(text, decimals)).toBe(right)
})

test('isPositiveInteger accepts only digits without a leading 0', () => {
  expect(['12', 12, '0', '012', '1.5', '+12', '12 ', '', '1e3', undefined].filter(isPositiveInteger)).toEqual(
    ['12', 12],
  )
})

// The longest amount sets the decimals, but at least two: "-1.234" turns "0" into "0.000". Texts
// that aren't amounts, such as "--", neither count nor change.
test.each([
  [
    ['838,822.50', '838,822.5', '37,281', '--'],
    ['838,822.50', '838,822.50', '37,281.00', '--'],
  ],
  [
    ['-1.234', '0', ''],
    ['-1.234', '0.000', ''],
  ],
  [
    ['0.5%', '100%'],
    ['0.50%', '100.00%'],
  ],
  [
    ['19,920.80万', '0万'],
    ['19,920.80万', '0.00万'],
  ],
  [
    ['9', '51', '2026-03'],
    ['9', '51', '2026-03'],
  ],
  [
    ['1.5', '2.5'],
    ['1.50', '2.50'],
  ],
])('in one column %o become %o', (texts, filled) => {
  expect(texts.map((text) => fillDecimals(text, missingDecimals(texts)))).toEqual(filled)
})
