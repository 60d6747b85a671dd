/*
 * Lists examples that open both customer analysis pages as `boss`.
 */
import { examples } from '@/host/examples'
import { analysedQualityList, customerAnalysisNavigation } from './pages'

export default examples([customerAnalysisNavigation, {}, 'boss'], [analysedQualityList, {}, 'boss'])
