/*
 * Creates sample risk events and news for the customers that the outside register knows. Both
 * start from the same selection of customers, which carries along each customer's position in the
 * full list; that position decides how many entries there are and which ones. An event combines a
 * kind from the table with a record looked up by customer name, from which the kind forms its
 * display text. Entries are grouped by customer, and run from latest to oldest within each
 * customer.
 */
import type { OutsideRecord } from '@/api/company-records'
import type { MonitorNewsItem, RiskEvent } from '@/api/monitor'
import type { RiskReport } from '@/api/risk-event'
import { paragraphs, recordIn } from './company-records'
import { mainSideOf, type Customer } from './customers'
import { daysAgo } from './days'

export interface RiskEventRow extends RiskEvent {
  id: number
  mainType: string
  corpName: string
  corpKeyNo: string
  changeDate: string
  customerId: number
  /** Record of the event in the outside register, if there is one. */
  record?: OutsideRecord
  /** Ids of the users who have opened the event. */
  readers: Set<number>
  reports: RiskReport[]
}

export interface NewsRow extends MonitorNewsItem {
  corpKeyNo: string
  customerId: number
  /**
   * Drives the label in `impactDesc`, where each of the three values must have an entry.
   */
  impact: 'none' | 'negative' | 'positive'
}

/**
 * A kind takes its text either from a register record through `list` and `says`, or from the fixed
 * `afterValue`. `more` works with or without a `list`.
 */
interface Kind {
  mainType: string
  type: number
  typeName: string
  /** Values before and after the change, as lists show them. */
  beforeValue?: string
  afterValue?: string
  /** Register that has the record of the event, and the text that lists show for it. */
  list?: string
  /**
   * Receives the record with its original capitalised field names, since `inSmall` runs only on
   * the copy that is stored in the event.
   */
  says?(record: OutsideRecord): string
  /** Further fields of the record. */
  more?(record: OutsideRecord): OutsideRecord
}

/**
 * Customers start at different places in this list and take consecutive kinds, so the order
 * decides which kinds appear together. There are 13 kinds and up to 15 events per customer, so the
 * longest runs repeat their first one or two kinds.
 */
const kinds: Kind[] = [
  {
    mainType: 'so2',
    type: 13,
    typeName: '开庭公告',
    list: 'getTCourtNoticeList',
    says: ({ CaseReason, ExecuteGov }) => `${CaseReason}，${ExecuteGov}`,
  },
  {
    mainType: 'so2',
    type: 9,
    typeName: '被执行人信息',
    list: 'getTzhixingList',
    // `Number` comes first because `toLocaleString` adds thousands separators to numbers but not
    // to strings.
    says: ({ AnNo, BiaoDi }) => `${AnNo}，执行标的 ${Number(BiaoDi).toLocaleString()} 元`,
  },
  {
    mainType: 'so3',
    type: 18,
    typeName: '股权出质',
    list: 'getTTEciPledgeList',
    says: ({ PledgedAmount }) => `出质股权数额 ${PledgedAmount} 万元，质权人为江苏银行无锡分行`,
  },
  { mainType: 'so1', type: 4, typeName: '法定代表人', beforeValue: '顾明川', afterValue: '方立群' },
  {
    mainType: 'so2',
    type: 11,
    typeName: '裁判文书',
    list: 'getTJudgementList',
    says: ({ CaseName }) => String(CaseName),
    // Joins three parts of the judgement into one `Content` field, which is added to the fields
    // already found.
    more: ({ TrialProcedure, CourtConsider, JudgeResult }) => ({
      Content: `${TrialProcedure}${CourtConsider}${JudgeResult}`,
    }),
  },
  {
    mainType: 'so2',
    type: 12,
    typeName: '法院公告',
    list: 'getTCourtAnnouncementList',
    says: ({ Category }) => String(Category),
  },
  {
    mainType: 'so2',
    type: 32,
    typeName: '送达公告',
    afterValue: '应诉通知书及举证通知书',
    // With no `list` there is nothing to look up, so the stored record consists of this content
    // alone.
    more: () => ({
      Content: paragraphs('因无法以其他方式送达，现依法公告送达。', '自公告之日起经过三十日即视为送达。'),
    }),
  },
  {
    mainType: 'so2',
    type: 14,
    typeName: '司法拍卖',
    list: 'getTTAuctionList',
    says: ({ Name }) => String(Name),
  },
  {
    mainType: 'so3',
    type: 27,
    typeName: '欠税公告',
    list: 'getTTaxOweList',
    says: ({ Category, Balance }) => `${Category} ${Number(Balance).toLocaleString()} 元`,
  },
  { mainType: 'so1', type: 33, typeName: '招投标', afterValue: '轨道交通五号线钢结构采购中标公告' },
  {
    mainType: 'so2',
    type: 10,
    typeName: '失信被执行人',
    list: 'getTshixinList',
    says: ({ ActionRemark }) => String(ActionRemark),
  },
  {
    mainType: 'so3',
    type: 26,
    typeName: '税收违法',
    list: 'getTaxIllegalList',
    says: ({ CaseNature }) => String(CaseNature),
  },
  {
    mainType: 'so3',
    type: 28,
    typeName: '融资动态',
    beforeValue: 'A 轮',
    afterValue: 'B 轮',
    // The title is encoded because it contains spaces and Chinese characters, which can't stand
    // unescaped in a path.
    more: () => ({ NewsUrl: `/sample/picture/${encodeURIComponent('完成 B 轮融资')}?page` }),
  },
]

/** Writes field names with a small first letter, as the monitoring service does: `CaseReason` becomes `caseReason`. */
const inSmall = (record: OutsideRecord): OutsideRecord =>
  JSON.parse(
    JSON.stringify(record).replace(
      /"([A-Z])(\w*)":/g,
      (_, first, rest) => `"${first.toLowerCase()}${rest}":`,
    ),
  )

/** Customers that the outside register knows. Every fourth customer has no events. */
const watched = (customers: Customer[]) =>
  customers.flatMap((customer, index) => {
    // `index` is the position before filtering, so dropping a customer doesn't shift the ids of
    // the others. Returning a list of one or none filters and narrows `corpKeyNo` to a present
    // value in one step.
    const corpKeyNo = mainSideOf(customer).qichaCompanyId
    return corpKeyNo && index % 4 !== 3 ? [{ ...customer, corpKeyNo, index }] : []
  })

/** Sample events, latest first. */
export const createRiskEvents = (customers: Customer[]): RiskEventRow[] =>
  watched(customers).flatMap(({ id: customerId, customerName, corpKeyNo, index }) =>
    Array.from({ length: 3 + ((index * 5 + 11) % 13) }, (_, eventIndex) => {
      // Takes out the fields that must not reach the event as they are: the functions, the list
      // name and the numeric `type`, which is written as a string below. The rest is spread into
      // the row.
      const { list, says, more, type, ...kind } = kinds[(index + eventIndex) % kinds.length]!
      // Kinds without a `list` get an empty record, so `more` can still be called and spread.
      const found = list ? recordIn(list, customerName) : {}
      // Each customer has a block of 20 ids, enough for the maximum of 15 events. The customer at
      // index 0 has 3 + 11 = 14 events, 21001 to 21014, and the block of the next one starts at
      // 21021.
      const id = 21_001 + index * 20 + eventIndex
      return {
        ...kind,
        id,
        type: `${type}`,
        afterValue: says?.(found) ?? kind.afterValue,
        corpName: customerName,
        changeDate: daysAgo(2 + eventIndex * 9 + (index % 5)),
        detailId: `risk-${id}`,
        corpKeyNo,
        customerId,
        record: list || more ? inSmall({ ...found, ...more?.(found) }) : undefined,
        readers: new Set(eventIndex % 3 === 2 ? [1] : []),
        reports:
          eventIndex % 4 === 1
            ? [
                {
                  reporters: '陆静宜',
                  receivedUserName: '顾明哲',
                  content: '已电话核实，客户称正在协商，暂未影响付款。建议本月内上门走访。',
                },
              ]
            : [],
      }
    }),
  )

/**
 * Customers skip the first 0, 1 or 2 of these, and so get five, four or three items.
 */
const headlines: [title: string, newsTagsDesc: string, impact: NewsRow['impact']][] = [
  ['因货款纠纷被多家供应商起诉', '经济纠纷', 'negative'],
  ['新厂区投产，年产能提升三成', '产能扩张', 'positive'],
  ['环保检查后部分产线停产整改', '环保处罚 停产', 'negative'],
  ['参加华东钢铁产业链对接会', '行业动态', 'none'],
  ['被列入工程款拖欠名单', '拖欠账款', 'negative'],
]

/**
 * `newsIndex` counts the headlines left after the slice, so the latest item is dated by 5 days
 * whichever headline it is. The third and fourth characters of the customer name stand in front of
 * the headline.
 */
export const createNews = (customers: Customer[]): NewsRow[] =>
  watched(customers).flatMap(({ id: customerId, customerName, corpKeyNo, index }) =>
    headlines.slice(index % 3).map(([title, newsTagsDesc, impact], newsIndex) => ({
      newsId: `news-${customerId}-${newsIndex}`,
      corpName: customerName,
      title: `${customerName.slice(2, 4)}${title}`,
      newsTagsDesc,
      impact,
      impactDesc: { none: '中立', negative: '消极', positive: '积极' }[impact],
      source: ['财经日报', '冶金信息网', '江南晚报'][newsIndex % 3],
      publishTime: daysAgo(5 + newsIndex * 17),
      corpKeyNo,
      customerId,
    })),
  )
