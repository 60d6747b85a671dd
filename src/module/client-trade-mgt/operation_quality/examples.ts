/*
 * Opens the turnover list as `boss`, without naming a unit.
 */
import { examples } from '@/host/examples'
import { operationQualityList } from './pages'

export default examples([operationQualityList, {}, 'boss'])
