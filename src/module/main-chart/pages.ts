import { page, type NoExtras } from '@/host/pages'

export const homePage = page<
  NoExtras,
  {
    'tab-active': object
    refreshMessage: object
    /** Opens the overview of units: `currIndex` 0 for divisions, 1 for companies. */
    toOrganList: { currIndex: number }
  }
>('main-chart/home-page')

/** An earlier home page with charts. It can also be a tab of the main page. */
const dashboard = (name: string, setting?: string) =>
  page<NoExtras, { 'tab-active': object; 'save-picture': { target: string } }>(`main-chart/${name}`, {
    file: 'main-chart/chart',
    setting,
  })
export const chart = dashboard('chart')
export const chartTest = dashboard('charttest', 'test')
/** Map of the inspected warehouses. */
export const map = page('main-chart/map')
/** Samples of the app's controls. */
export const ui = page('main-chart/ui')
