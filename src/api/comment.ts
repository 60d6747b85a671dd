import { http, pageOf, unlessRefused } from '@/common/http'
import type { Code, Id } from '@/common/types'
import type { AttachFile } from './file'

/** What users leave at a record: posts, labels, their following it, replies to a meeting. */
export type CommentType = 'cstmr' | 'cstmr_flag' | 'cstmr_follow' | 'cstmr_browse' | 'mgt_meeting'

export interface CommentRow {
  id: Id
  comments: string
  commenterName?: string
  createBy?: { id: Id }
  createDate?: string
  title?: string
  /** The way by which it came, for instance "WEB". */
  source?: string
  /** Of a post: the place's longitude, latitude and name. */
  ext1?: string
  ext2?: string
  ext3?: string
  attachFiles?: AttachFile[]
  aboveQuota?: boolean
}

interface CommentQuery {
  businessId?: Id
  commentType: CommentType
  pageNo: number
  pageSize: number
  /** Only what this user has left. */
  'createBy.id'?: Id
}

/** Posts and replies. */
export const getCommentPage = (query: CommentQuery) =>
  pageOf<CommentRow>(http.post('api/crm/comment/page', { ...query }, { stamp: true }))

/** Labels, views and follows; `isDel` 0 leaves out the deleted ones. */
export const findCommentPage = (query: CommentQuery & { isDel?: Code }) =>
  pageOf<CommentRow>(http.post('api/crm/comment/findPage', { ...query }, { stamp: true }))

interface NewComment {
  businessId: Id
  commentType: CommentType
  comments: string
  'createBy.id'?: Id
}

export const saveComment = (comment: NewComment) =>
  unlessRefused(http.post('api/crm/comment/save', { ...comment }, { stamp: true, key: 'businessId' }))

/** Takes back what the user has left at a record. */
export const deleteCommentByUserId = (comment: NewComment) =>
  unlessRefused(
    http.post('api/crm/comment/deleteByUserId', { ...comment }, { stamp: true, key: 'businessId' }),
  )
