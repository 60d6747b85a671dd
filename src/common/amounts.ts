/** An amount as the server sends it. */
export type Amount = number | string | null | undefined
type Write = (amount: Amount) => string

const isMissing = (amount: Amount) => (amount ?? '') === ''

/** A number, perhaps with a unit after it. Texts such as "2026-01" or "A12" are none. */
const NUMBER = /^[¥￥\s]*(-?\d*\.?\d+(?:e[+-]?\d+)?)\D*$/i

/** The first 15 digits of a number are exact. Those behind them are binary noise, as in 100.10000000000001. */
const withoutNoise = (number: number) => Number(number.toPrecision(15))

/**
 * Reads an amount as the server sends it: 1000, "1,000.00" and "1000万" are all 1000. Returns `undefined` where there is
 * none. An entry of the user is checked by `isAmount` instead.
 */
export function readAmount(amount: Amount): number | undefined {
  const text = String(amount ?? '').replace(/,/g, '')
  const number = typeof amount === 'number' ? amount : Number(NUMBER.exec(text)?.[1] ?? NaN)
  return Number.isFinite(number) ? withoutNoise(number) : undefined
}

/** Reads an amount that counts as 0 where there is none, as in sums and charts. */
export const toNumber = (amount: Amount): number => readAmount(amount) ?? 0

/** Rounds half up, as people do: 1.005 becomes 1.01. **Don't use `toFixed` for it**, which makes 1.00 of it. */
export function rounded(amount: Amount, decimals = 2): number {
  const number = toNumber(amount)
  const size = Math.round(withoutNoise(Math.abs(number) * 10 ** decimals)) / 10 ** decimals
  return number < 0 && size ? -size : size
}

/** Whether the amount granted or advised isn't the one applied for. 0 and a missing amount don't count as granted. */
export const differs = (granted: Amount, applied: Amount): boolean =>
  toNumber(granted) > 0 && toNumber(granted) !== toNumber(applied)

/** The first amount that is neither missing nor 0, or else the last: `firstGiven(approveMoney, applyMoney)`. */
export const firstGiven = (...amounts: Amount[]): Amount => amounts.find(toNumber) ?? amounts.at(-1)

/** Commas between the thousands of a number's text. */
const group = (text: string) => text.replace(/^-?\d+/, (whole) => whole.replace(/\d(?=(\d{3})+$)/g, '$&,'))

/* Written forms. A missing amount is 0; `known` and `given` say otherwise. */

/** Always so many decimals: 1234.5 is 1,234.50. "1500万" counts as 1500. */
export function fixed(amount: Amount, decimals = 2): string {
  return group(rounded(amount, decimals).toFixed(decimals))
}

/** More decimals than any amount has, as in "100.10000000000001", or an exponent, as in "1.2E7". */
const isUnreadable = (text: string) => /\.\d{7}|\de[+-]?\d/i.test(text)

/** As it came, with commas: 1,234 and 1,234.5. */
export function plain(amount: Amount): string {
  const isText = typeof amount === 'string' && !isUnreadable(amount)
  return group(String((isText ? amount : sum([amount])) || 0))
}

/** Its own decimals, where it has some: 1234.5 is 1,234.5, yet 1234 is 1,234.00. */
export function ownDecimals(amount: Amount, decimals = 2): string {
  const text = plain(amount)
  return /^-?[\d,]+$/.test(text) ? fixed(text, decimals) : text
}

/** Tons have three decimals. */
export const weight: Write = (tons) => fixed(tons, 3)

const inWan = (amount: Amount) => toNumber(amount) / 10_000
/** Yuan in units of ten thousand: 12345 is 1.23. */
export const yuanInWan: Write = (yuan) => fixed(inWan(yuan))
/** Tons in units of ten thousand: 500 are 0.050. */
export const tonsInWan: Write = (tons) => weight(inWan(tons))

/* With their units. `wan(amount, kept)` is written in another form. */

const unit =
  (name: string, usual: Write) =>
  (amount: Amount, write: Write = usual) =>
    write(amount) + name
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

/** `known(fixed)` leaves a missing amount empty. */
export const blankIfMissing =
  (write: Write, none = ''): Write =>
  (amount) =>
    isMissing(amount) ? none : write(amount)

/** `given(wan)` is "--" for 0 too, where nobody has asked for anything, or granted it. */
export const dashIfZero =
  (write: Write, none = '--'): Write =>
  (amount) =>
    toNumber(amount) ? write(amount) : none

/** The share of a part in a whole: "12.50%", or "--" where the whole is 0. */
export function percentOf(part: Amount, whole: Amount): string {
  const all = toNumber(whole)
  return all ? percent((toNumber(part) / all) * 100, fixed) : '--'
}

/** The sum without binary noise: 10.1 and 20.2 make 30.3. A text that is no number counts as 0. */
export const sum = (amounts: Amount[]): number =>
  rounded(
    amounts.reduce<number>((total, amount) => total + toNumber(amount), 0),
    6,
  )

/** Whether a text is a plain amount, not below 0, with at most so many decimals. */
export function isAmount(text: string, decimals: number): boolean {
  const match = /^\d+(\.\d+)?$/.exec(text)
  // The point counts too.
  return !!match && (match[1] ?? '').length <= decimals + 1
}

/** Whether an entry is a whole number above 0 in plain digits. */
export const isPositiveInteger = (value: unknown): boolean => /^[1-9]\d*$/.test(String(value))

/** An amount as a table shows it, with its decimals apart: "1,234.5", "12.5%", "0万". */
const WRITTEN = /^(-?[\d,]+)(?:\.(\d+))?(%|万?[元吨]?)$/

/**
 * How many decimals written amounts below each other need, so that their points are below each other too: as many as the
 * longest, at least two. Returns 0 where they have as many already, or none, as counts do.
 */
export function missingDecimals(texts: readonly string[]): number {
  let least = Infinity
  let most = 0
  for (const text of texts) {
    const written = WRITTEN.exec(text)
    if (!written) continue
    const { length } = written[2] ?? ''
    least = Math.min(least, length)
    most = Math.max(most, length)
  }
  return most && (least < most || most < 2) ? Math.max(most, 2) : 0
}

/** Fills a written amount up with zeros: "1,234.5" with two decimals is "1,234.50". Other texts stay as they are. */
export const fillDecimals = (text: string, decimals = 0): string =>
  decimals
    ? text.replace(
        WRITTEN,
        (_, whole: string, part = '', unit = '') =>
          `${whole}.${String(part).padEnd(decimals, '0')}${String(unit)}`,
      )
    : text
