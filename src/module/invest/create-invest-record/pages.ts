/*
 * Declares the page of the investigation form, keyed by investigation and customer.
 */
import { formKey, page } from '@/host/pages'
import type { Id } from '@/common/types'

export const createInvestRecord = page<{
  investId?: Id
  customerId?: Id
  customerName?: string
  isChecked?: boolean
}>('invest/create-invest-record/create-invest-record', { key: formKey('investId', 'customerId') })
