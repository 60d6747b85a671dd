import type { Page } from './pages'

type Extras<Taken> = NoInfer<Taken> | (() => Promise<NoInfer<Taken>>)

/** A page, its extras or a function that gets them from the server, and the account, by default `demo`. */
export type Example<Taken extends object = object> = [
  page: Page<Taken>,
  ...(Record<never, never> extends Taken ? [extras?: Extras<Taken>] : [extras: Extras<Taken>]),
  account?: string,
]

/** Declares the examples of a folder. A test opens each of them; `npm start` opens them by their address. */
export const examples = <All extends object[]>(...all: { [Each in keyof All]: Example<All[Each]> }) =>
  all as Example[]
