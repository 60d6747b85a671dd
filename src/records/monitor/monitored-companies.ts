/*
 * Defines two lists of monitored companies that load from the same request and differ in the
 * `isDel` they send. Both take their name, risk rows and opening from the helpers below. A tap on
 * a company opens the monitoring page with index 0, a tap on its news row with index 1.
 */
import { openPage } from '@/host/windows'
import { getMonitorInfoPage, type MonitoredCompany } from '@/api/monitor'
import { day } from '@/common/dates'
import type { Code, PageQuery } from '@/common/types'
import { monitorHome } from '@/module/customer-monitor/pages'
import type { FieldRow } from '@/ui/field-rows'
import { listKind } from '@/ui/list/list-kind'

const open = (idx: number) => (data: MonitoredCompany) => openPage(monitorHome, { data, idx })

const name = ({ customerName, sapType }: MonitoredCompany) =>
  customerName && sapType ? `${customerName} (${sapType})` : customerName
/**
 * The count may be a number or a string, so it is converted before the comparison: '3' gives
 * 'bad', while 0 or a missing count gives no tone.
 */
const someAreBad = (count: Code = 0) => (Number(count) > 0 ? 'bad' : undefined)
const rows = (badNews: string): FieldRow<MonitoredCompany>[] => [
  { label: '监控日期', value: 'createDate', as: (time) => day(time as string) },
  {
    label: '风险动态',
    value: ({ countString = 0 }) => `${countString}条`,
    tone: ({ countString }) => someAreBad(countString),
  },
  { label: badNews, value: ({ countNews = 0 }) => `${countNews}条`, open: open(1) },
]

/** Companies whose risks the user watches. */
export const monitoredCompanies = listKind({
  title: '监控',
  load: (query: PageQuery) => getMonitorInfoPage({ isDel: '', ...query }),
  wait: '加载中',
  name,
  rows: [...rows('负面舆情'), { label: '监控人数', value: ({ customerCount }) => customerCount ?? 0 }],
  open: open(0),
})

/**
 * Companies beside the list of their events: those that the user watches, or with `isDel` 0 those that any user
 * watches.
 */
export const watchedCompanies = (isDel: '' | 0) =>
  listKind({
    title: '客户列表',
    load: (page: PageQuery) => getMonitorInfoPage({ isDel, ...page }),
    size: 18,
    name,
    // The strict comparison keeps '' apart from 0, so the user's own list gets no tag. With 0, a
    // missing count still shows as "0 人监控".
    tags: ({ customerCount = 0 }) => (isDel === 0 ? [`${customerCount} 人监控`] : []),
    rows: rows('消极舆情'),
    open: open(0),
  })
