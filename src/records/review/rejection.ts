import { same, type Code } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import { REJECTED } from './review'

/** Visits and investigations name their state differently. */
interface Rejected {
  interviewStatus?: Code
  investStatus?: Code
  reviewRefuseRemarks?: string
}

/** Why a reviewer has sent a record back: who wrote it has to know what to change. */
export const rejectionOf = (record: Rejected = {}): string | undefined =>
  same(record.interviewStatus ?? record.investStatus, REJECTED) ? record.reviewRefuseRemarks : undefined

export const rejectionRow = <Item>(of: (item: Item) => Rejected): FieldRow<Item> => ({
  label: '驳回理由',
  value: (item) => rejectionOf(of(item)),
  when: (item) => !!rejectionOf(of(item)),
})
