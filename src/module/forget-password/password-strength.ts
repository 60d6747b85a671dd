const classes = [/[0-9]/, /[A-Z]/, /[a-z]/, /[^0-9A-Za-z]/]

/** 0 for less than 8 characters, otherwise how many kinds occur: digits, capitals, small letters, others. */
export const strength = (password: string) =>
  password.length < 8 ? 0 : classes.filter((each) => each.test(password)).length

export const isAccepted = (password: string) => password.length <= 16 && strength(password) >= 3

/** The cells that the meter lights, in the colour of the level. */
export const meterCells = (password: string): ('bad' | 'waiting' | 'good')[] =>
  ([[], ['bad'], ['waiting', 'waiting']] as const)[strength(password)]?.slice() ?? ['good', 'good', 'good']
