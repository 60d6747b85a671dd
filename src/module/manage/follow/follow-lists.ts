/*
 * Defines the lists of the follow page, in two groups: customers and the user's own texts. Each
 * list kind combines a request for one page of rows with the way a row is named, displayed and
 * opened. Viewed and followed customers share one definition and differ in title and comment type.
 */
import { openPage } from '@/host/windows'
import { findCommentPage, type CommentType } from '@/api/comment'
import { getCustomerPageByComment } from '@/api/customer-lists'
import { day } from '@/common/dates'
import type { OfPerson, PageQuery } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { postsAnywhere } from '@/records/comment/posts'
import { creditTags, openListedCustomer, overviewRows } from '@/records/customer/list-rows'
import { monitoredCompanies } from '@/records/monitor/monitored-companies'
import { listKind } from '@/ui/list/list-kind'

const customers = (title: string, commentType: CommentType) =>
  listKind({
    title,
    // Views and follows are kept as comments of a certain type, so the type alone selects the
    // customers.
    load: (page: PageQuery) => getCustomerPageByComment({ ...page, commentType }),
    wait: '加载中',
    name: ({ customerName }) => customerName,
    tags: creditTags,
    rows: overviewRows,
    open: (row) => openListedCustomer(row, { fresh: true }),
  })

const labels = listKind({
  title: '标签',
  // These rows are the comments themselves, not customers. The label's text is therefore the name,
  // and the customer is a detail below it.
  load: (query: OfPerson & PageQuery) => findCommentPage({ ...query, commentType: 'cstmr_flag' }),
  wait: '加载中',
  name: ({ comments }) => comments,
  rows: [
    { label: '客户', value: 'customerName', when: ({ customerName }) => !!customerName },
    { label: '添加日期', value: ({ createDate }) => day(createDate) },
  ],
  // The customer's id is the `businessId` of the comment, or an empty string if the comment has
  // none.
  open: ({ businessId = '', customerName }) =>
    openPage(customerDetailNew, { custId: businessId, custName: customerName }, { fresh: true }),
})

/** Customers that the user has viewed, follows or monitors. */
export const customerLists = [
  customers('浏览', 'cstmr_browse'),
  customers('关注', 'cstmr_follow'),
  monitoredCompanies,
]
/** Labels and posts that the user has written about customers. */
export const ownLists = [labels, postsAnywhere]
