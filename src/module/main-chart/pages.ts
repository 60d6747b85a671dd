import { page } from '@/host/pages'

export const homePage = page('main-chart/home-page')
