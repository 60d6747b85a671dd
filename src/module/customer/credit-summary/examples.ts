/*
 * Pairs `creditSummary` with empty arguments and 'boss' as the third entry.
 */
import { examples } from '@/host/examples'
import { creditSummary } from './pages'

export default examples([creditSummary, {}, 'boss'])
