/*
 * Sample investigation for opening the page of a steel mill.
 */
import { examples } from '@/host/examples'
import { steelDetail } from './pages'

export default examples([steelDetail, { investId: 15_001 }])
