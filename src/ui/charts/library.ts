import type { Charts } from './echarts'

let library: Promise<Charts> | undefined

/**
 * Loads ECharts. It is as large as the rest of the app, so only pages with a chart load it. Call this when the request
 * for the figures starts, so that both load at the same time.
 */
export function loadCharts(): Promise<Charts> {
  library ??= import('./echarts').then(({ charts }) => charts)
  library.catch(() => (library = undefined))
  return library
}
