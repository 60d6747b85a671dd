import { page, type NoExtras } from '@/host/pages'

export const homePage = page<
  NoExtras,
  {
    'tab-active': object
    refreshMessage: object
    /** Opens the overview of units: 0 with the divisions, 1 with the companies. */
    toOrganList: { currIndex: number }
  }
>('main-chart/home-page')

/** An earlier home page with charts. It can be a tab of the frame. */
const dashboard = (name: string, setting?: string) =>
  page<NoExtras, { 'tab-active': object; 'save-picture': { target: string } }>(`main-chart/${name}`, {
    file: 'main-chart/chart',
    setting,
  })
export const chart = dashboard('chart')
export const chartTest = dashboard('charttest', 'test')
/** Where warehouses were inspected. */
export const map = page('main-chart/map')
/** What the app's pages are made of. */
export const ui = page('main-chart/ui')
