/*
 * Keeps the comments, labels and other entries that users attach to records. `add` is the one
 * place that creates entries, for `save` and `saveDynamic`, while both ways to delete touch only
 * the user's own. An entry stores the id and name of its author, and `page` looks up units,
 * customer and files anew for each answer.
 */
import type { CommentRow, CommentType } from '@/api/comment'
import { customerOf } from './customer'
import { now, type Data, type Person } from './data'
import { bindFiles, filesOf } from './file'
import { byId, done, is, paged, refuse, select, type Ask, type Operations } from './operation'

/** Names of a person's department, company and division, in the fields that records use. */
export const unitsOf = ({ offices }: Data, person?: Person) => ({
  depName: person?.sysDep?.depName,
  companyName: person?.company?.companyName,
  officeName: byId(offices, String(person?.officeidforapp))?.officeName,
})

function page({ data, fields }: Ask) {
  const { list, ...counts } = paged(
    select(data.comments, fields, {
      commentType: is(({ commentType }) => commentType),
      businessId: is(({ businessId }) => businessId),
      'createBy.id': is(({ createBy }) => createBy.id),
    }),
    fields,
  )
  // The rows are copied, so the added names and files don't get into `data.comments`.
  return {
    ...counts,
    list: list.map((row) => ({
      ...row,
      ...unitsOf(data, byId(data.people, String(row.createBy.id))),
      customerName: customerOf(data, row.businessId)?.customerName,
      attachFiles: filesOf(data, 'pro_comment', row.id),
    })),
  }
}

/** Adds a comment, label or other entry of the user to a record, and returns its id. */
function add({ data, user, fields }: Ask, more: Partial<CommentRow> = {}): number {
  // One above the highest id: 3 and 7 lead to 8. Counting the rows instead could repeat an id
  // after a deletion.
  const id = Math.max(...data.comments.map((row) => row.id)) + 1
  // New entries go to the front. `more` is spread first, so it can't replace the id, the author or
  // the date. Of several business ids only the first is stored: '12,15' becomes '12'.
  data.comments.unshift({
    ...more,
    id,
    businessId: fields.businessId!.split(',')[0]!,
    commentType: fields.commentType as CommentType,
    comments: fields.comments!,
    createBy: { id: user.id },
    commenterName: user.userName,
    createDate: now(),
    source: 'APP',
  })
  return id
}

export const comment: Operations = {
  page,
  findPage: page,
  save(ask) {
    add(ask)
    return done
  },
  saveDynamic(ask) {
    const { title, ext1, ext2, ext3, attacheFileIds } = ask.fields
    // `add` runs first, as an argument, because the files are bound to the id that it returns.
    bindFiles(ask.data, attacheFileIds, add(ask, { title, ext1, ext2, ext3 }))
    return done
  },
  delete({ data, user, fields }) {
    const comment = byId(data.comments, fields.id)
    // An unknown id is refused as well, since undefined never equals the user's id.
    if (comment?.createBy.id !== user.id) return refuse('只能删除自己发布的内容')
    data.comments = data.comments.filter((row) => row !== comment)
    return done
  },
  deleteByUserId({ data, user, fields: { businessId = '', commentType } }) {
    // Clears one type of entry from several records at once: '12,15' covers both. A row goes only
    // if type, author and record all match, and finding none still counts as done.
    const ids = businessId.split(',')
    data.comments = data.comments.filter(
      (row) =>
        row.commentType !== commentType || row.createBy.id !== user.id || !ids.includes(row.businessId),
    )
    return done
  },
}
