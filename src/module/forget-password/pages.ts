import { page } from '@/host/pages'

export const forgetPassword = page('forget-password/forget-password')
export const updatePassword = page<{ token: string; phone: string }>('forget-password/update-password')
