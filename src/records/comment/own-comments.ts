import { deleteComment, type CommentRow } from '@/api/comment'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { useWrite } from '@/ui/data/requests'
import { commentsChanged } from './comments-changed'

/** Users may delete only their own posts. */
export const isOwn = ({ createBy }: CommentRow): boolean => same(createBy?.id, app.getUser().crmUserId)

export const removeComment = ({ id }: CommentRow) =>
  useWrite(`comment ${id}`).write(() => deleteComment(id), { changed: commentsChanged, then() {} })

/** The user himself, as an option in filters by author. */
export const ownOption = (text: string) => [{ value: app.getUser().crmUserId, text }]
