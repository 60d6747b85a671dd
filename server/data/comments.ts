import type { CommentRow, CommentType } from '@/api/comment'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

interface Comment extends CommentRow {
  id: number
  businessId: string
  commentType: CommentType
  createBy: { id: number }
}

const labels = ['白名单', '战略客户', '回款及时', '授信超额', '岳川集团关联企业', '长单客户']
const posts = [
  '上月提货量回升，下季度有新订单。',
  '厂区二期开工，用钢需求增加。',
  '财务总监换人，已约下周拜访。',
]

/** Labels and posts on some customers, and who follows them; the latest stands first. */
export function createComments(people: Person[], customers: Customer[]): Comment[] {
  const rows: Comment[] = []
  const add = (
    customer: Customer,
    commentType: CommentType,
    comments: string,
    days: number,
    { id, userName } = people[rows.length % 4]!,
  ) => {
    rows.push({
      id: 11_001 + rows.length,
      businessId: String(customer.id),
      commentType,
      comments,
      createBy: { id },
      commenterName: userName,
      createDate: daysAgo(days),
      source: 'APP',
      aboveQuota: comments === '授信超额',
    })
  }
  const [, , , , , , ...others] = people
  customers.slice(0, 20).forEach((customer, index) => {
    others
      .slice(0, (index * 7) % 5)
      .forEach((person) => add(customer, 'cstmr_follow', '1', index + 2, person))
    labels.slice(0, (index * 5) % 7).forEach((label, place) => add(customer, 'cstmr_flag', label, place * 9))
    posts.slice(0, index % 4).forEach((post, place) => add(customer, 'cstmr', post, place * 6 + 1))
  })
  return rows
}
