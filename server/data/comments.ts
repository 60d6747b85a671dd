/*
 * Generates the comments that the app starts with, from the people, customers and meetings given
 * to it. The inner `add` appends to one shared list, whose length supplies both the next id and
 * the default author, so the order of the calls matters. Sorting comes last, after the ids are
 * given out.
 */
import type { CommentRow, CommentType } from '@/api/comment'
import type { Id } from '@/common/types'
import type { Customer } from './customers'
import { daysAgo } from './days'
import type { Person } from './people'

export interface Comment extends CommentRow {
  id: number
  businessId: string
  commentType: CommentType
  createBy: { id: number }
}

const labels = ['白名单', '战略客户', '回款及时', '授信超额', '岳川集团关联企业', '长单客户']
const posts: (Pick<CommentRow, 'title' | 'source' | 'ext1' | 'ext2' | 'ext3'> & { comments: string })[] = [
  {
    title: '到厂签到',
    comments: '上月提货量回升，下季度有新订单。',
    ext1: '120.62',
    ext2: '31.3',
    ext3: '江苏省苏州市姑苏区人民路808号',
  },
  {
    comments: '厂区二期开工，用钢需求增加。\n预计每月多用 300 吨，以热轧为主。',
    source: 'WEB',
    ext1: 'https://example.com/news/2026/steel-demand?from=share&channel=customer-relations',
  },
  { comments: '财务总监换人，已约下周拜访。' },
]

/** Labels, posts, followers and visitors of customers, and comments on meetings, latest first. */
export function createComments(
  people: Person[],
  customers: Customer[],
  meetings: { id: number }[],
): Comment[] {
  const rows: Comment[] = []
  // The default author is worked out at each call and rotates through the first four people: with
  // five rows present, the author is `people[1]`. `more` is spread last and can replace defaults,
  // as the post with source 'WEB' does.
  const add = (
    { id: businessId }: { id: Id },
    commentType: CommentType,
    more: Partial<Comment> & { comments: string },
    days: number,
    { id, userName } = people[rows.length % 4]!,
  ) => {
    rows.push({
      id: 11_001 + rows.length,
      businessId: String(businessId),
      commentType,
      createBy: { id },
      commenterName: userName,
      createDate: daysAgo(days),
      source: 'APP',
      aboveQuota: more.comments === '授信超额',
      ...more,
    })
  }
  const [, , , , , , ...others] = people
  customers.slice(0, 20).forEach((customer, index) => {
    // The remainder varies the number of followers: 0, 2, 4, 1, 3 for the first five customers,
    // then again from 0.
    others
      .slice(0, (index * 7) % 5)
      .forEach((person) => add(customer, 'cstmr_follow', { comments: '1' }, index + 2, person))
    labels
      .slice(0, (index * 5) % 7)
      .forEach((comments, labelIndex) => add(customer, 'cstmr_flag', { comments }, labelIndex * 9))
    posts.slice(0, index % 4).forEach((post, postIndex) => add(customer, 'cstmr', post, postIndex * 6 + 1))
  })
  customers.slice(0, 12).forEach((customer, index) => {
    // The first customer gets a visit on 28 days, the twelfth on 6.
    for (let day = 0; day < 28 - index * 2; day++)
      add(customer, 'cstmr_browse', { comments: '1' }, day, people[(day * 5 + index) % people.length])
  })
  // Picks the customers at indexes 3, 7, 11 and 15. The first person isn't among `others`, so
  // nobody follows a customer twice.
  for (const customer of customers.slice(3, 16).filter((_, index) => index % 4 === 0))
    add(customer, 'cstmr_follow', { comments: '1' }, 3, people[0])
  meetings.slice(0, 8).forEach((meeting, index) =>
    people.slice(index, index + 4).forEach((person, days) => {
      const comments = days ? '我已收到并查阅会议内容！' : '已传达到部门，本周内落实。'
      add(meeting, 'mgt_meeting', { comments }, days, person)
    }),
  )
  return rows.sort((one, other) => other.createDate!.localeCompare(one.createDate!))
}
