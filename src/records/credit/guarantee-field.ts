import type { QueryField } from '@/ui/input/fields'

/** Narrows a list to the credits with a guarantee. */
export const guaranteeField = <Name extends string>(
  field: Name,
  label: string,
): QueryField<Record<Name, string>> => ({
  label,
  field,
  control: 'choice',
  start: 'false',
  options: [
    { value: 'false', text: '全部' },
    { value: 'true', text: '只看此类' },
  ],
})
