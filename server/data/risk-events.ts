import type { MonitorNewsItem, RiskEvent } from '@/api/monitor'
import { mainSideOf, type Customer } from './customers'
import { daysAgo } from './days'

export interface RiskEventRow extends RiskEvent {
  id: number
  corpKeyNo: string
  changeDate: string
  /** Who has opened it, by user id. */
  readers: Set<number>
}

export interface NewsRow extends MonitorNewsItem {
  corpKeyNo: string
  customerId: number
  impact: 'none' | 'negative' | 'positive'
}

const risks: [type: number, typeName: string, beforeValue: string, afterValue: string][] = [
  [13, '开庭公告', '', '买卖合同纠纷，被告，常州市中级人民法院'],
  [9, '被执行人信息', '', '执行标的 186.4 万元'],
  [18, '股权出质', '', '出质股权数额 1,200 万元，质权人为苏州银行'],
  [4, '法定代表人', '顾明川', '方立群'],
  [11, '裁判文书', '', '承揽合同纠纷一审民事判决书'],
  [12, '法院公告', '', '起诉状副本及开庭传票'],
  [32, '送达公告', '', '应诉通知书'],
  [14, '司法拍卖', '', '数控龙门铣床两台，起拍价 92 万元'],
  [27, '欠税公告', '', '增值税 31.7 万元'],
  [33, '招投标', '', '轨道交通五号线钢结构采购中标公告'],
  [10, '失信被执行人', '', '有履行能力而拒不履行'],
  [26, '税收违法', '', '虚开增值税普通发票'],
  [28, '融资动态', 'A 轮', 'B 轮'],
]

/** The companies that the outside service knows; some of them are quiet. */
const watched = (customers: Customer[]) =>
  customers.flatMap((customer, index) => {
    const corpKeyNo = mainSideOf(customer).qichaCompanyId
    return corpKeyNo && index % 4 !== 3 ? [{ ...customer, corpKeyNo, index }] : []
  })

/** The latest stand first. */
export const createRiskEvents = (customers: Customer[]): RiskEventRow[] =>
  watched(customers).flatMap(({ corpKeyNo, index }) =>
    Array.from({ length: 3 + ((index * 5 + 11) % 13) }, (_, place) => {
      const [type, typeName, beforeValue, afterValue] = risks[(index + place) % risks.length]!
      const id = 21_001 + index * 20 + place
      return {
        id,
        type: `${type}`,
        typeName,
        beforeValue,
        afterValue,
        changeDate: daysAgo(2 + place * 9 + (index % 5)),
        detailId: `risk-${id}`,
        corpKeyNo,
        readers: new Set(place % 3 === 2 ? [1] : []),
      }
    }),
  )

const headlines: [title: string, newsTagsDesc: string, impact: NewsRow['impact']][] = [
  ['因货款纠纷被多家供应商起诉', '经济纠纷', 'negative'],
  ['新厂区投产，年产能提升三成', '产能扩张', 'positive'],
  ['环保检查后部分产线停产整改', '环保处罚 停产', 'negative'],
  ['参加华东钢铁产业链对接会', '行业动态', 'none'],
  ['被列入工程款拖欠名单', '拖欠账款', 'negative'],
]

export const createNews = (customers: Customer[]): NewsRow[] =>
  watched(customers).flatMap(({ id: customerId, customerName, corpKeyNo, index }) =>
    headlines.slice(index % 3).map(([title, newsTagsDesc, impact], place) => ({
      newsId: `news-${customerId}-${place}`,
      corpName: customerName,
      title: `${customerName.slice(2, 4)}${title}`,
      newsTagsDesc,
      impact,
      source: ['财经日报', '冶金信息网', '江南晚报'][place % 3],
      publishTime: daysAgo(5 + place * 17),
      corpKeyNo,
      customerId,
    })),
  )
