/*
 * Example of the overdue summary, opened without parameters as 'boss'.
 */
import { examples } from '@/host/examples'
import { clientOverdueSum } from './pages'

export default examples([clientOverdueSum, {}, 'boss'])
