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

/** Makes the events reactive, so that they are shown as read as soon as the user has opened them. */
const marked = (answer: PagedAnswer<RiskEvent>, more: Partial<RiskEvent>) => ({
  ...answer,
  list: answer.list.map((event) => shallowReactive({ ...event, ...more })),
})

export interface RisksOfCompany extends EventFilter {
  corpKeyNo?: string
  isDel?: Code
  /** Id of the company in our customer register. */
  customerId: Id
  period?: Code
}

/** Risk events of one company, such as lawsuits, or a new address. */
export const riskEvents = listKind({
  title: '风险动态',
  async load({ corpKeyNo, customerId, period, ...query }: RisksOfCompany & PageQuery) {
    // The outside register doesn't know every company.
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

/** Risk events of all companies that the user watches, or with `isDel` 0 that any user watches. */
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
  // In the list of all users the tag shows whether an event was reported, otherwise whether the user has read it.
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

/** News about a company, given by `corpKeyNo` or `customerId`. Without both: news about all watched companies. */
export const companyNews = listKind({
  title: '新闻舆情',
  load: async (query: NewsFilter & PageQuery) =>
    // With an empty key the server would return the news about all companies.
    query.corpKeyNo === '' || query.customerId === '' ? [] : findMonitorNewsPage(query),
  name: ({ title }) => title,
  rows: [
    { label: '公司', value: 'corpName' },
    { label: '来自', value: ({ source, publishTime }) => `${source ?? ''} ${day(publishTime)}` },
    { label: '标签', value: 'newsTagsDesc', when: ({ newsTagsDesc }) => !!newsTagsDesc },
  ],
  open: (news) => openPage(newDetail, { data: news }),
})
