import type { Code, Id } from '@/common/types'
import { same } from '@/common/types'
import type { LogisticsKind } from '@/records/logistics-record/kinds'
import { isOwn, REJECTED } from '@/records/logistics-record/record-actions'
import { logisticsRecordChanged } from '@/records/logistics-record/record-changed'

/** Options that all forms of a kind share. Each form adds its fields and requests. */
export const formOf = (kind: LogisticsKind) => ({
  record: kind.name,
  idName: 'investId',
  findOwn: kind.findOwn!,
  changed: () => logisticsRecordChanged(kind),
  wait: '',
  loading: '加载中...',
})

/** Message if the record can't be changed: only its author may do so, and not after a rejection. */
export const whyReadonly = (record: { createBy?: { id: Id }; status?: Code }) =>
  !isOwn(record)
    ? '只有创建人可以修改这条记录'
    : same(record.status, REJECTED) && '这条记录已被驳回，不能再修改'
