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
