import { page } from '@/host/pages'

/** A sample of a chart, with its title and alone. */
export const chart = page('chart/chart')
export const chartContent = page('chart/chart-content')
