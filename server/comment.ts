import type { CommentType } from '@/api/comment'
import { timeText } from './data'
import { done, isAbout, matches, paged, type Ask, type Operations } from './operation'

const page = ({ data, fields }: Ask) =>
  paged(
    data.comments.filter(
      (row) =>
        row.commentType === fields.commentType &&
        isAbout(row.businessId, fields.businessId) &&
        matches(row.createBy.id, fields['createBy.id']),
    ),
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
      createDate: timeText(new Date()),
      source: 'APP',
    })
    return done
  },
  deleteByUserId({ data, user, fields: { businessId, commentType } }) {
    data.comments = data.comments.filter(
      (row) =>
        !(
          row.commentType === commentType &&
          isAbout(row.businessId, businessId) &&
          row.createBy.id === user.id
        ),
    )
    return done
  },
}
