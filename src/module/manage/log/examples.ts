/*
 * Gives both log pages sample parameters and the account 'boss'.
 */
import { examples } from '@/host/examples'
import { loginLogList, userLogDetail } from './pages'

export default examples([loginLogList, {}, 'boss'], [userLogDetail, { userInfo: { id: 5 } }, 'boss'])
