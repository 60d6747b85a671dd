/*
 * Makes two separate `useRecord` calls for one `investId`, the record with a waiting text and its
 * files without, and returns both side by side.
 */
import { getAttachFilesByBusi } from '@/api/file'
import type { Id } from '@/common/types'
import { filesOf, type LogisticsKind } from '@/records/logistics-record/kinds'
import { useRecord } from '@/ui/data/use-record'

/** Loads a record and its files for a detail page. */
export function useDetails<Item extends object>(
  { extras }: { extras: { investId: Id } },
  kind: LogisticsKind,
  load: (id: Id) => Promise<Item | null>,
) {
  const loaded = useRecord(() => load(extras.investId), { wait: '加载中...' })
  const files = useRecord(() => getAttachFilesByBusi(filesOf(kind, extras.investId)))
  return { loaded, files }
}
