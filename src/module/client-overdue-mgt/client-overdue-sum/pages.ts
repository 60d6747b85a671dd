import { page } from '@/host/pages'

/** A month's reports of departments, with what is above its limits. */
export const clientOverdueSum = page<object, { 'tab-active': object }>(
  'client-overdue-mgt/client-overdue-sum/client-overdue-sum',
)
