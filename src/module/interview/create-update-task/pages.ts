/*
 * Declares the page of the visit task form, keyed by task and customer.
 */
import { formKey, page } from '@/host/pages'
import type { Id } from '@/common/types'

export const createUpdateTask = page<{
  taskId?: Id
  customerId?: Id
  customerName?: string
  operationType?: string
}>('interview/create-update-task/create-update-task', { key: formKey('taskId', 'customerId') })
