import { page } from '@/host/pages'

export const message = page<{ index?: number }>('message/message', { key: [] })
