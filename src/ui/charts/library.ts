import type { Charts } from './echarts'

let library: Promise<Charts> | undefined

/**
 * The library that draws charts. It is as large as the rest of the app, so who sees no chart never loads it. What will
 * show one asks for it together with the figures.
 */
export function loadCharts(): Promise<Charts> {
  library ??= import('./echarts').then(({ charts }) => charts)
  library.catch(() => (library = undefined))
  return library
}
