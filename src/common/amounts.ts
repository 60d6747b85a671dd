/** An amount as the server sends it. */
export type Amount = number | string | null | undefined
type Format = (amount: Amount) => string

const isMissing = (amount: Amount) => (amount ?? '') === ''

/** Matches a number, also with a unit: "1000万". Doesn't match "2026-01" or "A12". */
const NUMBER = /^[¥￥\s]*(-?\d*\.?\d+(?:e[+-]?\d+)?)\D*$/i

/** Only the first 15 digits of a number are exact: 100.10000000000001 means 100.1. */
const withoutNoise = (number: number) => Number(number.toPrecision(15))

/**
 * Reads an amount as the server sends it: 1000, "1,000.00" and "1000万" are all 1000. Returns `undefined` if it isn't an
 * amount. To check what the user types use `isAmount`.
 */
export function readAmount(amount: Amount): number | undefined {
  const text = String(amount ?? '').replace(/,/g, '')
  const number = typeof amount === 'number' ? amount : Number(NUMBER.exec(text)?.[1] ?? NaN)
  return Number.isFinite(number) ? withoutNoise(number) : undefined
}

/** Reads an amount for sums and charts: a missing one is 0. */
export const toNumber = (amount: Amount): number => readAmount(amount) ?? 0

/** Rounds half up: 1.005 → 1.01. **Don't use `toFixed` for this**: it returns 1.00. */
export function rounded(amount: Amount, decimals = 2): number {
  const number = toNumber(amount)
  const size = Math.round(withoutNoise(Math.abs(number) * 10 ** decimals)) / 10 ** decimals
  return number < 0 && size ? -size : size
}

/**
 * True if the amount granted or advised differs from the one applied for. 0 and a missing amount mean that nothing was
 * granted yet.
 */
export const differs = (granted: Amount, applied: Amount): boolean =>
  toNumber(granted) > 0 && toNumber(granted) !== toNumber(applied)

/** The first amount that isn't missing or 0, otherwise the last one: `firstGiven(approveMoney, applyMoney)`. */
export const firstGiven = (...amounts: Amount[]): Amount =>
  amounts.find(toNumber) ?? amounts[amounts.length - 1]

/** Adds commas between thousands: "1234.5" → "1,234.5". */
const group = (text: string) => text.replace(/^-?\d+/, (whole) => whole.replace(/\d(?=(\d{3})+$)/g, '$&,'))

/* Formats. A missing amount is shown as 0, unless `blankIfMissing` or `dashIfZero` is used. */

/** Always the same number of decimals: 1234.5 → 1,234.50. "1500万" counts as 1500. */
export function fixed(amount: Amount, decimals = 2): string {
  return group(rounded(amount, decimals).toFixed(decimals))
}

/** True for more decimals than any amount has, "100.10000000000001", or an exponent, "1.2E7". */
const isUnreadable = (text: string) => /\.\d{7}|\de[+-]?\d/i.test(text)

/** Keeps the decimals as they are: 1234 → 1,234; 1234.5 → 1,234.5. */
export function plain(amount: Amount): string {
  const isText = typeof amount === 'string' && !isUnreadable(amount)
  return group(String((isText ? amount : sum([amount])) || 0))
}

/** Keeps the decimals of the value, but a whole number gets two: 1234.5 → 1,234.5; 1234 → 1,234.00. */
export function ownDecimals(amount: Amount, decimals = 2): string {
  const text = plain(amount)
  return /^-?[\d,]+$/.test(text) ? fixed(text, decimals) : text
}

/** Always three decimals, as usual for tons: 1234.5 → 1,234.500. */
export const weight: Format = (tons) => fixed(tons, 3)

const inWan = (amount: Amount) => toNumber(amount) / 10_000
/** Converts yuan to units of ten thousand (万): 12345 → 1.23. */
export const yuanInWan: Format = (yuan) => fixed(inWan(yuan))
/** Converts tons to units of ten thousand (万吨): 500 → 0.050. */
export const tonsInWan: Format = (tons) => weight(inWan(tons))

/* Formats with units. A second argument changes the decimals: `wan(1234.5, plain)` → "1,234.5万". */

const unit =
  (name: string, usual: Format) =>
  (amount: Amount, format: Format = usual) =>
    format(amount) + name
/** 1,234.50万 */
export const wan = unit('万', fixed)
/** 1,234.50万元 */
export const wanYuan = unit('万元', fixed)
/** 1,234.500吨 */
export const tons = unit('吨', weight)
/** 1,234.500万吨 */
export const wanTons = unit('万吨', weight)
/** 12.5% */
export const percent = unit('%', plain)

/** `blankIfMissing(fixed)` shows "" for a missing amount, but 0.00 for 0. */
export const blankIfMissing =
  (format: Format, missing = ''): Format =>
  (amount) =>
    isMissing(amount) ? missing : format(amount)

/** `dashIfZero(wan)` shows "--" for 0 as well, where 0 means that nothing was applied for or granted. */
export const dashIfZero =
  (format: Format, missing = '--'): Format =>
  (amount) =>
    toNumber(amount) ? format(amount) : missing

/** `part` as a percentage of `whole`: "12.50%", or "--" if the whole is 0. */
export function percentOf(part: Amount, whole: Amount): string {
  const all = toNumber(whole)
  return all ? percent((toNumber(part) / all) * 100, fixed) : '--'
}

/** Adds amounts without rounding errors: 10.1 + 20.2 → 30.3. A text that isn't a number counts as 0. */
export const sum = (amounts: Amount[]): number =>
  rounded(
    amounts.reduce<number>((total, amount) => total + toNumber(amount), 0),
    6,
  )

/**
 * True if the user has typed an amount: digits only, with at most `decimals` decimals. "-1" and "1,200" are refused.
 */
export function isAmount(text: string, decimals: number): boolean {
  const match = /^\d+(\.\d+)?$/.exec(text)
  // `match[1]` includes the decimal point.
  return !!match && (match[1] ?? '').length <= decimals + 1
}

/** True for a whole number above 0 in plain digits: "12", but not "012" or "1e3". */
export const isPositiveInteger = (value: unknown): boolean => /^[1-9]\d*$/.test(String(value))

/** Matches an amount as tables show it, with its decimals as the second group: "1,234.5", "12.5%", "0万". */
const FORMATTED = /^(-?[\d,]+)(?:\.(\d+))?(%|万?[元吨]?)$/

/**
 * How many decimals the amounts of a column need so that their decimal points are aligned: as many as the longest one
 * has, but at least two. Returns 0 if nothing must be added: all have the same number of decimals, or all are whole
 * numbers.
 */
export function missingDecimals(texts: readonly string[]): number {
  let least = Infinity
  let most = 0
  for (const text of texts) {
    const written = FORMATTED.exec(text)
    if (!written) continue
    const { length } = written[2] ?? ''
    least = Math.min(least, length)
    most = Math.max(most, length)
  }
  return most && (least < most || most < 2) ? Math.max(most, 2) : 0
}

/** Adds zeros to a formatted amount: "1,234.5" with two decimals → "1,234.50". Other texts stay as they are. */
export const fillDecimals = (text: string, decimals = 0): string =>
  decimals
    ? text.replace(
        FORMATTED,
        (_, whole: string, part = '', unit = '') =>
          `${whole}.${String(part).padEnd(decimals, '0')}${String(unit)}`,
      )
    : text
