/*
 * Opens the investigation page with the id of one example.
 */
import { examples } from '@/host/examples'
import { inspectDetail2 } from './pages'

export default examples([inspectDetail2, { investId: 15_001 }])
