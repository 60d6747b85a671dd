/*
 * Defines three tables about the users around a customer. Visits and follows are both stored as
 * comments and differ only in their type, so they share one loader; monitoring has its own
 * request. All three end with the same column for the user's unit.
 */
import { findCommentPage, type CommentRow, type CommentType } from '@/api/comment'
import { getMonitorCustomersList } from '@/api/monitor'
import { day } from '@/common/dates'
import type { Id, PageQuery } from '@/common/types'
import { listKind } from '@/ui/list/list-kind'

interface OfCustomer {
  customerId: Id
}

/**
 * Takes the most specific unit that is filled in. `||` also skips empty texts, so a row with an
 * empty `depName` and the company "A" shows "A".
 */
const unitOf = ({
  depName,
  companyName,
  officeName,
}: Pick<CommentRow, 'depName' | 'companyName' | 'officeName'>) => depName || companyName || officeName || '--'

/**
 * Made to be spread into a list definition. The customer's id is sent as `businessId`, and the
 * remaining page fields go along unchanged.
 */
const found = (commentType: CommentType) => ({
  load: ({ customerId, ...page }: OfCustomer & PageQuery) =>
    findCommentPage({ businessId: customerId, commentType, isDel: '', ...page }),
})

/** Users who have opened a customer's page, who follow it, and who monitor it. */
export const watchers = [
  listKind({
    title: '浏览数',
    ...found('cstmr_browse'),
    size: 20,
    columns: [
      { label: '浏览人', value: 'commenterName', text: true },
      { label: '浏览日期', value: ({ createDate }) => day(createDate), text: true },
      { label: '终端', value: 'source', text: true },
      { label: '所属组织', value: unitOf, text: true },
    ],
  }),
  listKind({
    title: '关注数',
    ...found('cstmr_follow'),
    size: 999,
    // Tells the user what following is good for.
    head: () => '注：关注后，可在首页“我的关注”中快速找到本客户。',
    columns: [
      { label: '关注人', value: 'commenterName', text: true },
      { label: '关注日期', value: ({ createDate }) => day(createDate), text: true },
      { label: '所属组织', value: unitOf, text: true },
    ],
  }),
  listKind({
    title: '监控数',
    // Gets no page fields: this request takes just the customer's id.
    load: ({ customerId }: OfCustomer) => getMonitorCustomersList(customerId),
    head: () => '注：在客商360经营数据页面最下方，可进行监控。监控后，系统将进行动态信息提醒。',
    columns: [
      { label: '监控人', value: 'follower', text: true },
      { label: '监控日期', value: ({ createDate }) => day(createDate), text: true },
      { label: '所属组织', value: unitOf, text: true },
    ],
  }),
]
