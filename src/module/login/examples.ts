/*
 * Opens the sign-in page and both agreements without any parameters.
 */
import { examples } from '@/host/examples'
import { login, privacyProtocol, userProtocol } from './pages'

export default examples([login], [userProtocol], [privacyProtocol])
