import { dial } from '@/host/dial'
import type { FieldRow } from '@/ui/field-rows'

/** A person, whose number a tap calls. */
export const personRows = <Item>(
  label: string,
  name: (item: Item) => string | undefined,
  mobile: (item: Item) => string | undefined,
): FieldRow<Item>[] => [
  { label, value: name, when: (item) => !mobile(item) },
  { label, value: name, when: (item) => !!mobile(item), open: (item) => dial(mobile(item)) },
]
