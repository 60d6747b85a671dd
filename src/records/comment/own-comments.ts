import { deleteComment, type CommentRow } from '@/api/comment'
import { app } from '@/common/app'
import { same } from '@/common/types'
import { useWrite } from '@/ui/data/requests'
import { commentsChanged } from './comments-changed'

/** Users take back only what they have written themselves. */
export const isOwn = ({ createBy }: CommentRow): boolean => same(createBy?.id, app.getUser().crmUserId)

export const removeComment = ({ id }: CommentRow) =>
  useWrite(`comment ${id}`).write(() => deleteComment(id), { changed: commentsChanged, then() {} })

/** For lists that leave the choice between everybody's and the user's own. */
export const ownOption = (text: string) => [{ value: app.getUser().crmUserId, text }]
