/*
 * Tests the amounts of an approval without a page, by calling `useApprovedAmounts` on plain rows.
 * Input goes in through `type`, and comes out as field texts, reasons, form fields and a total.
 * `check` and `correctOnBlur` also change what the fields show, so their place among the steps
 * matters. The shared `rows` can be used by several tests because input is kept by row id outside
 * them.
 */
import { expect, test } from 'vitest'
import { useApprovedAmounts } from './approved-amounts'

const rows = [
  { id: 1, applyMoney: 500, approvedMoney: 300.1 },
  { id: 2, applyMoney: '200', approvedMoney: 0 },
]

test('amounts like "1,000.00" from the server count as numbers', () => {
  // Row 4 has nine decimals, more than the six that a user may type, and passes because it equals
  // the server's own amount. Row 5 has an empty text, which means undecided, not refused.
  const texts = [
    { id: 1, applyMoney: '1,000.00', approvedMoney: '0.00' },
    { id: 2, applyMoney: '1,000.00', approvedMoney: '900.00' },
    { id: 3, applyMoney: '300', approvedMoney: '100.10000000000001' },
    { id: 4, applyMoney: 300, approvedMoney: 0.123456789 },
    { id: 5, applyMoney: '1,000.00', approvedMoney: '' },
  ]
  const amounts = useApprovedAmounts('1', texts, '0')
  expect(texts.map(amounts.isLocked)).toEqual([true, false, false, false, false])
  expect(texts.map(amounts.entered)).toEqual(['0', '900', '100.1', '0.123456789', ''])
  // Finds no problem, but fills the empty field of row 5 with the 1000 applied for, as the last
  // look at `entered` shows.
  expect(amounts.check()).toBeUndefined()
  const sent = amounts.fields() as Record<string, unknown>
  expect(texts.map((_, row) => sent[`creditList[${row}].approvedMoney`])).toEqual([
    ...['0', '900', '100.1', '0.123456789', '1000'],
  ])
  expect(texts.map(amounts.entered)).toEqual(['0', '900', '100.1', '0.123456789', '1000'])
  // The amounts add up to 2000.223456789, which the total rounds to six decimals.
  expect(amounts.total()).toBe(2000.223457)
})

// Row 1 applied for 500. An empty field is filled without a message, 0 is a valid amount, and any
// other invalid input falls back to 500 with a reason.
test.each([
  ['', undefined, '500'],
  ['0', undefined, '0'],
  ['500', undefined, '500'],
  ['500.01', '审批总额不能超过申请总额', '500'],
  ['-5', '审批总额只能为正数', '500'],
  ['1e9', '审批总额只能为正数', '500'],
  ['12,3', '审批总额只能为正数', '500'],
])('input "%s": message %s, then the field shows %s', (typed, problem, after) => {
  const amounts = useApprovedAmounts('1', rows)
  amounts.type(rows[0]!, typed)
  expect(amounts.correctOnBlur(rows[0]!)).toBe(problem)
  expect(amounts.entered(rows[0]!)).toBe(after)
})

test('every row is sent with the exact total, by customer or by bank', () => {
  const amounts = useApprovedAmounts(1, rows)
  // Both rows then carry the whole total, 300.1 + 0.2 = 300.3, not their own share.
  amounts.type(rows[1]!, '0.2')
  expect(amounts.fields()).toEqual({
    sign: '1',
    'creditList[0].id': 1,
    'creditList[0].approvedMoney': '300.1',
    'creditList[0].backMoney': 300.3,
    'creditList[1].id': 2,
    'creditList[1].approvedMoney': '0.2',
    'creditList[1].backMoney': 300.3,
  })
  const banks = useApprovedAmounts('2', rows)
  expect(banks.fields()).toMatchObject({
    sign: '2',
    'bankList[1].approvedMoney': '0',
    'bankList[1].creditMoney': 300.1,
  })
  // Only row 1 has an amount above zero. Once it is typed as 0 too, the summary announces that the
  // credit becomes void.
  expect(banks.summary()).toContain('1家获得1个银行的审批额度')
  banks.type(rows[0]!, '0')
  expect(banks.summary()).toBe('当前1家客户，2个合作银行，审批额度均为0。再次确认后，本授信将作废')
})

test('an empty field counts as the amount applied for, also in the total', () => {
  const amounts = useApprovedAmounts('2', [
    { id: 1, applyMoney: 0.1 },
    { id: 2, applyMoney: 0.2 },
  ])
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004, so this holds only if the total is
  // rounded.
  expect(amounts.total()).toBe(0.3)
  expect(amounts.fields()).toMatchObject({
    'bankList[0].approvedMoney': '0.1',
    'bankList[0].creditMoney': 0.3,
  })
})

test('a refused row can’t be changed until the application has been sent back', () => {
  expect(useApprovedAmounts('1', rows, 0).isLocked(rows[1]!)).toBe(true)
  expect(useApprovedAmounts('1', rows, '1').isLocked(rows[1]!)).toBe(false)
  expect(useApprovedAmounts('1', rows, 0).isLocked(rows[0]!)).toBe(false)
  // This also holds if the user had entered an amount before the row was refused.
  const late = useApprovedAmounts('1', rows, 0, { 2: '200' })
  // A locked row ignores `typed`, so the 200 entered earlier is not sent.
  expect(late.fields()).toMatchObject({ 'creditList[1].approvedMoney': '0' })
})

test('in a new version of the application typed amounts stay, and those filled in follow what is applied for', () => {
  // Both calls below share this object, as two versions of one application do. Typed input lives
  // here, while amounts filled in by `check` belong to one call. That is why 150 stays and 200
  // becomes 900.
  const typed = {}
  const empty = rows.map(({ id }) => ({ id, applyMoney: 200 }))
  const amounts = useApprovedAmounts('1', empty, undefined, typed)
  amounts.type(empty[0]!, '150')
  amounts.check()
  expect(empty.map(amounts.entered)).toEqual(['150', '200'])
  const now = empty.map((row) => ({ ...row, applyMoney: 900 }))
  const next = useApprovedAmounts('1', now, undefined, typed)
  next.check()
  expect(now.map(next.entered)).toEqual(['150', '900'])
})
