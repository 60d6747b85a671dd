import { page } from '@/host/pages'

/** Overdue reports of all departments in a month, with marks where a limit is exceeded. */
export const clientOverdueSum = page<object, { 'tab-active': object }>(
  'client-overdue-mgt/client-overdue-sum/client-overdue-sum',
)
