import { page } from '@/host/pages'

export const tradeNavigation = page('client-trade-mgt/trade-navigation')
