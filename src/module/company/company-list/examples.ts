/*
 * Registers sample openings of both list pages, each for the account `boss`.
 */
import { examples } from '@/host/examples'
import { companyCollectList, companyList } from './pages'

export default examples([companyCollectList, { currIndex: 1 }, 'boss'], [companyList, {}, 'boss'])
