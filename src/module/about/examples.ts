/*
 * Lists the about page as an example that opens without parameters.
 */
import { examples } from '@/host/examples'
import { about } from './pages'

export default examples([about])
