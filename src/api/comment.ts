import { http, pageOf, withSuccess } from '@/common/http'
import type { Code, Id, OfPerson, PageQuery } from '@/common/types'
import type { AttachFile } from './file'

/** A post about a customer, a label on him, a follow, a view, or a reply to a meeting. All are stored as comments. */
export type CommentType = 'cstmr' | 'cstmr_flag' | 'cstmr_follow' | 'cstmr_browse' | 'mgt_meeting'

export interface CommentRow {
  id: Id
  /** The customer that the comment is about. */
  businessId?: Id
  customerName?: string
  comments?: string
  commenterName?: string
  createBy?: { id: Id }
  createDate?: string
  /** Units of the author. */
  depName?: string
  companyName?: string
  officeName?: string
  title?: string
  /** The client that it was written with, "APP" or "WEB". */
  source?: string
  /** Posts from the phone: longitude, latitude and name of the place. Posts from the web: `ext1` is a link. */
  ext1?: string
  ext2?: string
  ext3?: string
  attachFiles?: AttachFile[]
  aboveQuota?: boolean
}

interface CommentQuery extends OfPerson, PageQuery {
  /** The record that has the comments. Leave it out for those of all records. */
  businessId?: Id
  commentType: CommentType
}

/** If the query has a `businessId`, it must not be empty: the server would return the comments of all records. */
const optionsFor = (query: CommentQuery) => ({ stamp: true, needs: 'businessId' in query && 'businessId' })

/** Posts and replies. */
export const getCommentPage = (query: CommentQuery) =>
  pageOf<CommentRow>(http.post('api/crm/comment/page', { ...query }, optionsFor(query)))

/** Labels, views and follows. `isDel` 0 leaves out deleted ones. */
export const findCommentPage = (query: CommentQuery & { isDel?: Code }) =>
  pageOf<CommentRow>(http.post('api/crm/comment/findPage', { ...query }, optionsFor(query)))

interface NewComment {
  businessId: Id
  commentType: CommentType
  comments: string
  'createBy.id'?: Id
  /** The reason for putting the customer on the black list. */
  blockingReason?: string
}

export const saveComment = (comment: NewComment) =>
  withSuccess(http.post('api/crm/comment/save', { ...comment }, { stamp: true, needs: 'businessId' }))

/** Deletes the user's own label, view or follow of a record. */
export const deleteCommentByUserId = (comment: NewComment) =>
  withSuccess(
    http.post('api/crm/comment/deleteByUserId', { ...comment }, { stamp: true, needs: 'businessId' }),
  )

export const deleteComment = (id: Id) =>
  withSuccess(http.post('api/crm/comment/delete', { id }, { stamp: true }))

interface NewPost {
  businessId: Id
  customerName: string
  title: string
  comments: string
  /** Ids of its photos, each followed by a comma: "12,13,". */
  attacheFileIds: string
  ext1: Code
  ext2: Code
  ext3: string
}

export const saveDynamic = (post: NewPost) =>
  withSuccess(
    http.post(
      'api/crm/comment/saveDynamic',
      { ...post, commentType: 'cstmr' },
      { stamp: true, needs: 'businessId' },
    ),
  )
