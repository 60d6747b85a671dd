import type { Page } from './pages'

type Extras<Taken> = NoInfer<Taken> | (() => Promise<NoInfer<Taken>>)

/** A page with extras, or with what asks the server for them, and the account that opens it. */
export type Example<Taken extends object = object> = [
  page: Page<Taken>,
  ...(Record<never, never> extends Taken ? [extras?: Extras<Taken>] : [extras: Extras<Taken>]),
  account?: string,
]

/** How the pages of a folder open beside the sample server. */
export const examples = <All extends object[]>(...all: { [Each in keyof All]: Example<All[Each]> }) =>
  all as Example[]
