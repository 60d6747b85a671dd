/*
 * Defines the list of a customer's labels, which are stored as comments of a type of their own,
 * and lets users delete the ones they added.
 */
import { findCommentPage } from '@/api/comment'
import { day } from '@/common/dates'
import type { PageQuery } from '@/common/types'
import { orDashes } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import { isOwn, removeComment } from './own-comments'
import type { OfCustomerAndPerson } from './posts'

/** Labels that users have given a customer. The list loads all at once. */
export const labels = listKind({
  title: '标签画像',
  // The fixed fields follow the spread, so a query can't replace them.
  load: (query: OfCustomerAndPerson & PageQuery) =>
    findCommentPage({ ...query, commentType: 'cstmr_flag', isDel: 0 }),
  size: 999,
  columns: [
    { label: '标签', value: 'comments', text: true, width: 100 },
    { label: '添加人', value: 'commenterName', text: true, width: 90 },
    { label: '添加日期', value: ({ createDate }) => orDashes(day(createDate)) },
    {
      label: '操作',
      // Uses the same test as `canOpen`, so 删除 appears just where a tap works.
      value: (row) => (isOwn(row) ? '删除' : '--'),
      open: removeComment,
      canOpen: isOwn,
    },
  ],
})
