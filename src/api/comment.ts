import { http, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id, OfPerson, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

/** What users leave at a record: posts, labels, their following it, replies to a meeting. */
export type CommentType = 'cstmr' | 'cstmr_flag' | 'cstmr_follow' | 'cstmr_browse' | 'mgt_meeting'

export interface CommentRow {
  id: Id
  /** The customer that it is about. */
  businessId?: Id
  customerName?: string
  comments?: string
  commenterName?: string
  createBy?: { id: Id }
  createDate?: string
  /** The author's units. */
  depName?: string
  companyName?: string
  officeName?: string
  title?: string
  /** The way by which it came, for instance "WEB". */
  source?: string
  /** Of a post: the place's longitude, latitude and name. From the web, `ext1` is a link. */
  ext1?: string
  ext2?: string
  ext3?: string
  attachFiles?: AttachFile[]
  aboveQuota?: boolean
}

interface CommentQuery extends OfPerson, PageQuery {
  /** Without it those at all records. */
  businessId?: Id
  commentType: CommentType
}

/** Whoever asks for those at one record must know it. */
const asked = (query: CommentQuery) => ({ stamp: true, needs: 'businessId' in query && 'businessId' })

/** Posts and replies. */
export const getCommentPage = (query: CommentQuery) =>
  pageOf<CommentRow>(http.post('api/crm/comment/page', { ...query }, asked(query)))

/** Labels, views and follows; `isDel` 0 leaves out the deleted ones. */
export const findCommentPage = (query: CommentQuery & { isDel?: Code }) =>
  pageOf<CommentRow>(http.post('api/crm/comment/findPage', { ...query }, asked(query)))

interface NewComment {
  businessId: Id
  commentType: CommentType
  comments: string
  'createBy.id'?: Id
  /** Why the customer is put on the black list. */
  blockingReason?: string
}

export const saveComment = (comment: NewComment) =>
  unlessRefused(http.post('api/crm/comment/save', { ...comment }, { stamp: true, needs: 'businessId' }))

/** Takes back what the user has left at a record. */
export const deleteCommentByUserId = (comment: NewComment) =>
  unlessRefused(
    http.post('api/crm/comment/deleteByUserId', { ...comment }, { stamp: true, needs: 'businessId' }),
  )

export const deleteComment = (id: Id) =>
  unlessRefused(http.post('api/crm/comment/delete', { id }, { stamp: true }))

interface NewPost {
  businessId: Id
  customerName: string
  title: string
  comments: string
  /** The ids of its photos, each with a comma behind it. */
  attacheFileIds: string
  ext1: Code
  ext2: Code
  ext3: string
}

export const saveDynamic = (post: NewPost) =>
  unlessRefused(
    http.post(
      'api/crm/comment/saveDynamic',
      { ...post, commentType: 'cstmr' },
      { stamp: true, needs: 'businessId' },
    ),
  )
