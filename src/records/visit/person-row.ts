import { dial } from '@/host/dial'
import type { FieldRow } from '@/ui/field-rows'

/** Makes a row with a person. A tap calls him if his number is known. */
export const personRow = <Item>(
  label: string,
  name: (item: Item) => string | undefined,
  mobile: (item: Item) => string | undefined,
): FieldRow<Item> => ({
  label,
  value: name,
  calls: true,
  canOpen: (item) => !!mobile(item),
  open: (item) => dial(mobile(item)),
})
