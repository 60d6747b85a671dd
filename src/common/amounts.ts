/** An amount as the server sends it. */
export type Amount = number | string | null | undefined
type Write = (amount: Amount) => string

const isMissing = (amount: Amount) => (amount ?? '') === ''

/** Commas between the thousands of a number's text. */
const group = (text: string) => text.replace(/^-?\d+/, (whole) => whole.replace(/\d(?=(\d{3})+$)/g, '$&,'))

/* Written forms. A missing amount is 0; `known` and `given` say otherwise. */

/** Always so many decimals: 1234.5 is 1,234.50. "1500万" counts as 1500. */
export function fixed(amount: Amount, decimals = 2): string {
  const number = Number(String(amount ?? '').replace(/[^\d.-]/g, '')) || 0
  const size = Math.abs(number).toFixed(decimals)
  return `${number < 0 && Number(size) ? '-' : ''}${group(size)}`
}

/** As it came, with commas: 1,234 and 1,234.5. */
export const plain: Write = (amount) =>
  group(String((typeof amount === 'number' ? sum([amount]) : amount) || 0))

/** Its own decimals, where it has some: 1234.5 is 1,234.5, yet 1234 is 1,234.00. */
export function kept(amount: Amount, decimals = 2): string {
  const text = plain(amount)
  return /^-?[\d,]+$/.test(text) ? fixed(text, decimals) : text
}

/** Tons have three decimals. */
export const weight: Write = (tons) => fixed(tons, 3)

const inWan = (amount: Amount) => Number(amount ?? 0) / 10_000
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
export const known =
  (write: Write, none = ''): Write =>
  (amount) =>
    isMissing(amount) ? none : write(amount)

/** `given(wan)` is "--" for 0 too, where nobody has asked for anything, or granted it. */
export const given =
  (write: Write, none = '--'): Write =>
  (amount) =>
    Number(amount) ? write(amount) : none

/** What a part of a whole comes to: "12.50%". Nothing has no parts. */
export const share = (part: number, whole: number): string =>
  whole ? percent((part / whole) * 100, fixed) : '--'

/** The sum without binary noise: 10.1 and 20.2 make 30.3. What is no number counts nothing. */
export const sum = (amounts: Amount[]): number =>
  Number(amounts.reduce<number>((total, amount) => total + (Number(amount) || 0), 0).toFixed(6))

/** Whether a text is a plain amount, not below 0, with at most so many decimals. */
export function isAmount(text: string, decimals: number): boolean {
  const match = /^\d+(\.\d+)?$/.exec(text)
  // The point counts too.
  return !!match && (match[1] ?? '').length <= decimals + 1
}

/** Whether an entry is a whole number above 0 in plain digits. */
export const isPositiveInteger = (value: unknown): boolean => /^[1-9]\d*$/.test(String(value))
