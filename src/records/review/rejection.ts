import { same, type Code } from '@/common/types'
import type { FieldRow } from '@/ui/field-rows'
import { REJECTED } from './review'

/** Visits and investigations have fields of their own for their status. */
interface Rejected {
  status?: Code
  interviewStatus?: Code
  investStatus?: Code
  reviewRefuseRemarks?: string
}

/** Returns the reason why a reviewer has sent a record back, so that its author knows what to change. */
export const rejectionOf = (record: Rejected = {}): string | undefined =>
  same(record.interviewStatus ?? record.investStatus ?? record.status, REJECTED)
    ? record.reviewRefuseRemarks
    : undefined

export const rejectionRow = <Item>(recordOf: (item: Item) => Rejected): FieldRow<Item> => ({
  label: '驳回理由',
  value: (item) => rejectionOf(recordOf(item)),
  when: (item) => !!rejectionOf(recordOf(item)),
})
