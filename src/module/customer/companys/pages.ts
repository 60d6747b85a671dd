/*
 * Ties `companys` to its page path, without options or typed arguments.
 */
import { page } from '@/host/pages'

export const companys = page('customer/companys/companys')
