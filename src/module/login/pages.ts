/*
 * Declares the sign-in page and two agreements, which share one page file and differ by `setting`.
 */
import { page, type NoExtras } from '@/host/pages'

export const login = page<NoExtras, { passwordChanged: object }>('login/login')
export const userProtocol = page('login/userProtocol', { file: 'login/agreement', setting: 'user' })
export const privacyProtocol = page('login/privacyProtocol', { file: 'login/agreement', setting: 'privacy' })
