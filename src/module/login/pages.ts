import { page } from '@/host/pages'

export const login = page('login/login')
export const userProtocol = page('login/userProtocol')
export const privacyProtocol = page('login/privacyProtocol')
