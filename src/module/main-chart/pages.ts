import { page, type NoExtras } from '@/host/pages'

export const homePage = page<NoExtras, { 'tab-active': object; refreshMessage: object }>(
  'main-chart/home-page',
)
