import { page } from '@/host/pages'

/** Sample of a chart: with a title, and without. */
export const chart = page('chart/chart')
export const chartContent = page('chart/chart-content')
