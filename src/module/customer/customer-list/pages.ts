import { page } from '@/host/pages'

export const customerList = page('customer/customer-list/customer-list')
