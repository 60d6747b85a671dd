import { openPage } from '@/host/windows'
import { getMonitorInfoPage, type MonitoredCompany } from '@/api/monitor'
import { day } from '@/common/dates'
import type { Code, PageQuery } from '@/common/types'
import { monitorHome } from '@/module/customer-monitor/pages'
import { listKind } from '@/ui/list/list-kind'

const open = (idx: number) => (data: MonitoredCompany) => openPage(monitorHome, { data, idx })

/** The companies whose risks the user watches. */
export const monitoredCompanies = listKind({
  title: '监控',
  load: (query: { isDel?: Code } & PageQuery) => getMonitorInfoPage({ isDel: '', ...query }),
  wait: '加载中',
  name: ({ customerName, sapType }) => customerName + (sapType ? `(${sapType})` : ''),
  rows: [
    { label: '监控日期', value: 'createDate', as: (time) => day(time as string) },
    { label: '风险动态', value: ({ countString }) => countString ?? 0 },
    { label: '负面舆情', value: ({ countNews }) => countNews ?? 0, open: open(1) },
    { label: '监控人数', value: ({ customerCount }) => customerCount ?? 0 },
  ],
  open: open(0),
})
