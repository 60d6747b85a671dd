/*
 * Declares the registration page, which takes no parameters or options.
 */
import { page } from '@/host/pages'

export const register = page('register/register')
