import type { OverdueRow } from '@/api/customer-structure'

/** Fields with the overdue amounts, by age in days. */
export const overdueAges = {
  '[0,30]': 'zyqjecny030',
  '[31,60]': 'zyqjecny060',
  '[61,90]': 'zyqjecny090',
  '[91,+∞]': 'zyqjecny091',
} as const satisfies Record<string, keyof OverdueRow>
