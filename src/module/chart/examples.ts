/*
 * Lists both chart pages as examples that open without parameters.
 */
import { examples } from '@/host/examples'
import { chart, chartContent } from './pages'

export default examples([chart], [chartContent])
