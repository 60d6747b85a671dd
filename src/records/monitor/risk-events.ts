import { shallowReactive } from 'vue'
import { openPage } from '@/host/windows'
import {
  browseRiskEvent,
  findlistAll,
  findMonitorNewsPage,
  type NewsFilter,
  type RiskEvent,
} from '@/api/monitor'
import { day } from '@/common/dates'
import type { Code, Id, PageQuery } from '@/common/types'
import { newDetail, riskDetail, riskPages } from '@/module/customer-monitor/pages'
import { listKind } from '@/ui/list/list-kind'
import { run } from '@/ui/run'

const READ = '已读'

export interface RisksOfCompany {
  corpKeyNo?: string
  isDel?: Code
  /** The customer that the company is to us. */
  customerId: Id
}

function openRiskEvent(event: RiskEvent & { customerId: Id }) {
  if (event.read !== READ) {
    event.read = READ
    void run(() => browseRiskEvent(event.id), { fail: false })
  }
  const page = riskPages[event.type as keyof typeof riskPages] ?? riskDetail
  openPage(page, { data: { ...event, msource: '' } })
}

/** What has changed at a company or is brought against it. */
export const riskEvents = listKind({
  title: '风险动态',
  async load({ corpKeyNo, customerId, ...query }: RisksOfCompany & PageQuery) {
    // The outside service doesn't know every company.
    if (!corpKeyNo) return []
    const answer = await findlistAll({ corpKeyNo, ...query })
    // An event shows at once that it has been read.
    return { ...answer, list: answer.list.map((event) => shallowReactive({ ...event, customerId })) }
  },
  name: ({ typeName }) => typeName,
  tags: ({ read }) => (read ? [{ text: read, tone: read === READ ? 'waiting' : 'good' }] : []),
  rows: [
    { label: '风险内容', value: ({ beforeValue, afterValue }) => beforeValue || afterValue || '--' },
    { label: '变动日期', value: ({ changeDate }) => day(changeDate) },
  ],
  open: openRiskEvent,
})

/** What the press writes about a company, or without `corpKeyNo` about all that are watched. */
export const companyNews = listKind({
  title: '新闻舆情',
  load: async (query: NewsFilter & PageQuery) => (query.corpKeyNo === '' ? [] : findMonitorNewsPage(query)),
  name: ({ title }) => title,
  rows: [
    { label: '公司', value: 'corpName' },
    { label: '来自', value: ({ source, publishTime }) => `${source ?? ''} ${day(publishTime)}` },
    { label: '标签', value: 'newsTagsDesc', when: ({ newsTagsDesc }) => !!newsTagsDesc },
  ],
  open: (news) => openPage(newDetail, { data: news }),
})
