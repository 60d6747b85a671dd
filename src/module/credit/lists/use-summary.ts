import type { ValueColumn } from '@/ui/table/columns'
import { useSort } from '@/ui/table/use-sort'
import { useRecord } from '@/ui/use-record'

/** Rows that come in one answer, for a table that the user sorts; every answer begins with the largest amount. */
export function useSummary<Row>(
  load: () => Promise<Row[]>,
  amount: ValueColumn<Row>,
  /** What the user narrows the rows by. */
  filter?: object,
) {
  const loaded = useRecord(load, { wait: '', filter })
  return { loaded, ...useSort(() => loaded.record.value ?? [], amount) }
}
