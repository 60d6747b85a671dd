import { shallowReactive } from 'vue'
import { openPage } from '@/host/windows'
import {
  browseRiskEvent,
  findlistAll,
  findMonitorNewsPage,
  findPageByexternalId,
  type EventFilter,
  type NewsFilter,
  type RiskEvent,
} from '@/api/monitor'
import { day } from '@/common/dates'
import { same, type Code, type Id, type PagedAnswer, type PageQuery } from '@/common/types'
import { customerDetailNew } from '@/module/customer/customer-detail/pages'
import { newDetail } from '@/module/customer-monitor/pages'
import type { FieldRow } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'
import { askServer } from '@/ui/data/requests'
import { isRead, openRiskEvent } from './open-risk-event'
import { datesOf, periodField, typeFields } from './risk-types'

const browse = ({ id }: RiskEvent) => void askServer(() => browseRiskEvent(id), { fail: false })

const rows: FieldRow<RiskEvent>[] = [
  { label: '风险内容', value: ({ beforeValue, afterValue }) => beforeValue || afterValue || '--' },
  { label: '变动日期', value: ({ changeDate }) => day(changeDate) || '--' },
]

const readTag = (event: RiskEvent) =>
  event.read ? [{ text: event.read.trim(), tone: isRead(event) ? 'faint' : 'waiting' } as const] : []
const reportTag = ({ status }: RiskEvent) =>
  same(status, 0) || status === ''
    ? [{ text: '未上报', tone: 'waiting' } as const]
    : [{ text: '已上报', tone: 'good' } as const]

/** An event shows at once that it has been read. */
const marked = (answer: PagedAnswer<RiskEvent>, more: Partial<RiskEvent>) => ({
  ...answer,
  list: answer.list.map((event) => shallowReactive({ ...event, ...more })),
})

export interface RisksOfCompany extends EventFilter {
  corpKeyNo?: string
  isDel?: Code
  /** The customer that the company is to us. */
  customerId: Id
  period?: Code
}

/** What has changed at a company or is brought against it. */
export const riskEvents = listKind({
  title: '风险动态',
  async load({ corpKeyNo, customerId, period, ...query }: RisksOfCompany & PageQuery) {
    // The outside service doesn't know every company.
    if (!corpKeyNo) return []
    const answer = await findlistAll({ corpKeyNo, ...query, ...datesOf(period) })
    return marked(answer, { customerId, msource: '' })
  },
  filter: { title: '风险查询', fields: [...typeFields, periodField] },
  name: ({ typeName }) => typeName,
  tags: readTag,
  rows,
  open: (event) => openRiskEvent(event, { seen: () => isRead(event) || browse(event) }),
})

/** The events of all companies that the user watches, or with `isDel` 0 that anybody does. */
export const watchedEvents = listKind({
  title: '风险动态',
  async load({
    isDel,
    mainType = '',
    type = '',
    status = '',
    ...page
  }: { isDel: Code; status?: Code } & EventFilter & PageQuery) {
    const answer = await findPageByexternalId({ isDel, mainType, type, status, ...page })
    return marked(answer, { msource: same(isDel, 0) ? '' : '2' })
  },
  name: ({ corpName = '' }) => corpName,
  // Who looks at everybody's wants to know what has been done about them.
  tags: (event) => (event.msource ? readTag(event) : reportTag(event)),
  rows: [{ label: '风险类型', value: ({ typeName }) => typeName || '--' }, ...rows],
  open(event) {
    const { id: custId = '', customerName: custName, customerType } = event.customer ?? {}
    return openRiskEvent(event, {
      seen: () => browse(event),
      toCustomer: () => openPage(customerDetailNew, { custId, custName, customerType }),
    })
  },
})

/** What the press writes about a company, by its key or its customer, or without these about all that are watched. */
export const companyNews = listKind({
  title: '新闻舆情',
  load: async (query: NewsFilter & PageQuery) =>
    // One that isn't known has no news; the server would bring everybody's.
    query.corpKeyNo === '' || query.customerId === '' ? [] : findMonitorNewsPage(query),
  name: ({ title }) => title,
  rows: [
    { label: '公司', value: 'corpName' },
    { label: '来自', value: ({ source, publishTime }) => `${source ?? ''} ${day(publishTime)}` },
    { label: '标签', value: 'newsTagsDesc', when: ({ newsTagsDesc }) => !!newsTagsDesc },
  ],
  open: (news) => openPage(newDetail, { data: news }),
})
