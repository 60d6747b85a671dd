import type { CommentType } from '@/api/comment'
import { now } from './data'
import { done, is, paged, select, type Ask, type Operations } from './operation'

const page = ({ data, fields }: Ask) =>
  paged(
    select(data.comments, fields, {
      commentType: is(({ commentType }) => commentType),
      businessId: is(({ businessId }) => businessId),
      'createBy.id': is(({ createBy }) => createBy.id),
    }),
    fields,
  )

export const comment: Operations = {
  page,
  findPage: page,
  save({ data, user, fields: { businessId, commentType, comments } }) {
    data.comments.unshift({
      id: 11_001 + data.comments.length + Math.floor(Math.random() * 1e6),
      businessId: businessId!.split(',')[0]!,
      commentType: commentType as CommentType,
      comments: comments!,
      createBy: { id: user.id },
      commenterName: user.userName,
      createDate: now(),
      source: 'APP',
    })
    return done
  },
  deleteByUserId({ data, user, fields: { businessId = '', commentType } }) {
    const ids = businessId.split(',')
    data.comments = data.comments.filter(
      (row) =>
        row.commentType !== commentType || row.createBy.id !== user.id || !ids.includes(row.businessId),
    )
    return done
  },
}
