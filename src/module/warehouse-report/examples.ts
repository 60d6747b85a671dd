/*
 * Offers the warehouse report as an example for "boss", without a date.
 */
import { examples } from '@/host/examples'
import { warehouseReport } from './pages'

export default examples([warehouseReport, {}, 'boss'])
