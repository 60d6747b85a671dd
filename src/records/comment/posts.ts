/*
 * Defines two lists of customer posts that share one request type and one card, but differ in the
 * query they accept.
 */
import { h } from 'vue'
import { getCommentPage, type CommentRow } from '@/api/comment'
import type { Id, OfPerson, PageQuery } from '@/common/types'
import { listKind } from '@/ui/list/list-kind'
import PostCard from './PostCard.vue'

/**
 * Since `businessId` is optional, the compiler accepts a query without it.
 */
export interface OfCustomerAndPerson extends OfPerson {
  businessId?: Id
}

/** Posts about one customer. */
export const posts = listKind({
  title: '动态信息',
  load: (query: OfCustomerAndPerson & PageQuery) => getCommentPage({ ...query, commentType: 'cstmr' }),
  part: PostCard,
  withRows: true,
})

/** Posts about all customers, each with the customer's name. */
export const postsAnywhere = listKind({
  title: '动态',
  load: (query: OfPerson & PageQuery) => getCommentPage({ ...query, commentType: 'cstmr' }),
  // Wraps the card to add `named`; the record and rows pass through unchanged.
  part: (props: { record: CommentRow; rows: CommentRow[] }) => h(PostCard, { ...props, named: true }),
  withRows: true,
})
