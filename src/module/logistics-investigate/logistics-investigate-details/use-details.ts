import type { useWindow } from '@/host/use-window'
import { getAttachFilesByBusi } from '@/api/file'
import { customBack, type MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'
import { filesOf, type LogisticsKind } from '@/records/logistics-record/kinds'
import { useRecord } from '@/ui/use-record'

type RecordWindow = Pick<ReturnType<typeof useWindow>, 'onBack' | 'close'> & {
  extras: { investId: Id } & MessageRef
}

/** A record of a kind with its files, in the window of its page. */
export function useDetails<Item>(
  { extras, onBack, close }: RecordWindow,
  kind: LogisticsKind,
  load: (id: Id) => Promise<Item | null>,
) {
  onBack(() => customBack({ close }, extras.fromSource))
  const loaded = useRecord(() => load(extras.investId), { wait: '加载中...' })
  const files = useRecord(() => getAttachFilesByBusi(filesOf(kind, extras.investId)))
  return {
    loaded,
    files,
    reload() {
      void loaded.reload()
      void files.reload()
    },
  }
}
