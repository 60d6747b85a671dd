import { page, type NoExtras } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** Risks of one customer; `idx` 0 shows the risk events first, 1 the bad news. */
export const monitorHome = page<{
  data: { customerName?: string; externalId?: Id; customerId?: Id; customerType?: Code }
  idx?: number
}>('customer-monitor/monitor-home', {
  key: ({ data, idx }) => [data.externalId ?? '', data.customerId ?? '', Number(idx ?? 0)],
})

/** Monitored companies: those of the user, or with `currIndex` 1 those of all users. */
export const customerMonitorList = page<
  { currIndex?: number },
  { refreshItem: { curPage?: number; idx?: number } }
>('customer-monitor/customer-monitor-list')

/** Search for customers to monitor. */
export const customerSelectList = page<NoExtras, { refreshBrowseList: object }>(
  'customer-monitor/customer-select-list',
)

/** Page about one risk event, passed as `data`. */
const riskPage = (name: string, file?: string, setting?: string) =>
  page<{ data: object }>(`customer-monitor/${name}`, {
    id: `monitor-${name}`,
    key: ({ data }) => (data as { id?: Id }).id,
    file: file && `customer-monitor/${file}`,
    setting,
  })
const recordPage = (name: string, kind: string) => riskPage(name, 'event-record', kind)

/** For risk events whose type has no page of its own. */
export const riskDetail = riskPage('risk-detail')

/** Pages of risk events, by the `type` of the event. */
export const riskPages = {
  9: recordPage('executee-detail', 'enforcement'),
  10: recordPage('shixin-detail', 'dishonesty'),
  11: recordPage('judgment-detail', 'judgment'),
  12: recordPage('courtAnn-detail', 'courtNotice'),
  13: recordPage('court-notice-detail', 'hearing'),
  14: recordPage('auction-detail', 'auction'),
  18: recordPage('equity-pledge-detail', 'equityPledge'),
  26: recordPage('taxIllegal-detail', 'taxViolation'),
  27: recordPage('tax-owe-detail', 'taxArrears'),
  28: recordPage('financing-dynamics-detail', 'financing'),
  32: recordPage('court-send-detail', 'servedNotice'),
}

/**
 * Reports a risk event. `monitorType`: 1 to the customer department, 2 to the company's leaders. `about` names the
 * event above the form: "江苏恒屹金属材料有限公司 司法拍卖".
 */
export const createMonitorTask = page<
  {
    data: { id: Id; monitorType: 1 | 2; customerId?: Id; about?: string; curPage?: number; curIdx?: number }
  },
  object,
  { refreshLog: object }
>('customer-monitor/create-monitor-task', { key: ({ data }) => `${data.id} ${data.monitorType}` })

/** Press article about a company. */
export const newDetail = page<{ data: object }>('customer-monitor/new-detail', {
  key: ({ data }) => (data as { newsId?: Id }).newsId,
})
