/*
 * Opens the investigation form blank and for the stored investigation 15023.
 */
import { examples } from '@/host/examples'
import { createInvestRecord } from './pages'

export default examples([createInvestRecord, {}], [createInvestRecord, { investId: 15_023 }])
