import { page } from '@/host/pages'

export const logisticsCreditTab = page('logistics-credit/logistics-credit-tab/logistics-credit-tab')
