import { page } from '@/host/pages'

export const logisticsCreditListNew = page('logistics-credit/logistics-credit-list/logistics-credit-list-new')
