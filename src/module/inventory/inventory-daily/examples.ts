/*
 * Opens `inventoryDailyCollect` as the boss, without any parameters.
 */
import { examples } from '@/host/examples'
import { inventoryDailyCollect } from './pages'

export default examples([inventoryDailyCollect, {}, 'boss'])
