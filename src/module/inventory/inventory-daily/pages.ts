import { page } from '@/host/pages'

/** Shows sales figures although its tabs have the titles of a stock report; the real one is `warehouse-report`. */
export const inventoryDailyCollect = page('inventory/inventory-daily/inventory-daily-collect')
