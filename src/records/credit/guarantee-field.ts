import type { QueryField } from '@/ui/input/fields'

/** Filter field that shows either all credits or only those with a certain property, such as a guarantee. */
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
