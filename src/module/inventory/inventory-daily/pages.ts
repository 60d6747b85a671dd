import { page } from '@/host/pages'

/** Sales under the titles of a stock report. */
export const inventoryDailyCollect = page('inventory/inventory-daily/inventory-daily-collect')
