/** An amount as the server sends it. */
type Amount = number | string | null | undefined

/** Commas between the thousands of a number's text. */
const group = (text: string) => text.replace(/^-?\d+/, (whole) => whole.replace(/\d(?=(\d{3})+$)/g, '$&,'))

/** 1234 is 1,234.00, yet 1234.5 keeps its decimals: 1,234.5. A missing amount stays empty. */
export function thousandBitSeparator(amount: Amount, decimals = 2): string {
  const text = String(amount ?? '')
  return group(!text || text.includes('.') ? text : parseFloat(text).toFixed(decimals))
}

/** Rounds as people do: 1.005 is 1.01, though the nearest binary number lies below it. */
const round = (number: number, decimals: number) =>
  Number(`${Math.round(Number(`${number}e${decimals}`))}e-${decimals}`) || 0

/** Always so many decimals: 1234.5 is 1,234.50. A missing amount is 0.00, and "1500万" counts as 1500. */
export function fixed(amount: Amount, decimals = 2): string {
  const number = Number(String(amount ?? '').replace(/[^\d.-]/g, '')) || 0
  const size = round(Math.abs(number), decimals)
  return `${size && number < 0 ? '-' : ''}${group(size.toFixed(decimals))}`
}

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

/** What a part of a whole comes to: "12.50%". Nothing has no parts. */
export const percent = (part: number, whole: number): string =>
  whole ? `${round((part / whole) * 100, 2).toFixed(2)}%` : '--'
