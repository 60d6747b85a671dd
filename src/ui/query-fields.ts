import type { Code } from '@/common/types'

export interface Option {
  value: Code
  text: string
}

interface AnyField<Filter> {
  label: string
  field: keyof Filter & string
  /** Without it the field always shows. */
  when?(filter: Filter): boolean
  /** The field that this one depends on: when the user changes it, this one is emptied. */
  below?: keyof Filter & string
}

/**
 * A field of a query panel. The options of a choice may come from the server and depend on other fields; they are
 * asked for again when one of these changes. "全部" stands before them.
 */
export type QueryField<Filter> = AnyField<Filter> &
  (
    | { control: 'text' | 'day' | 'month' }
    | { control: 'choice'; options: Option[] | ((filter: Filter) => Option[] | Promise<Option[]>) }
  )

/** Makes options of records, for instance `toOptions(companies, 'companyName')`. */
export const toOptions = <Name extends string>(
  records: ({ id: Code } & Record<Name, string>)[] | null,
  name: Name,
): Option[] => (records ?? []).map((record) => ({ value: record.id, text: record[name] }))
