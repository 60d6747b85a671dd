/*
 * Builds the default export from `companys` alone, without arguments for it.
 */
import { examples } from '@/host/examples'
import { companys } from './pages'

export default examples([companys])
