import { ask } from '@/host/dialogs'
import { openPage } from '@/host/windows'
import type { RiskEvent } from '@/api/monitor'
import type { Code } from '@/common/types'
import { riskDetail, riskPages } from '@/module/customer-monitor/pages'

const READ = '已读'
export const isRead = ({ read }: Pick<RiskEvent, 'read'>) => read?.trim() === READ

interface Opening {
  /** Notes that the user has seen the event, before anything opens. */
  seen(): void
  /** Opens what there is on the customer, after a question. Without it all events that have no page of their own share one. */
  toCustomer?(): void
  /** A page that is open already loads anew. */
  reload?: boolean
}

/** Opens the page of a risk event by its type, wherever it was tapped. The event shows from then on that it has been read. */
export async function openRiskEvent(
  event: Pick<RiskEvent, 'read'> & { type?: Code },
  { seen, toCustomer, reload }: Opening,
): Promise<void> {
  const own = riskPages[event.type as keyof typeof riskPages]
  if (!own && toCustomer) {
    const answer = await ask({
      text: '当前风险动态，企查查暂未提供明细信息，请按以下路径查看：【客户详情—征信数据——风险信息】',
      buttons: ['关闭', '马上查看'],
    })
    if (answer !== 1) return
    seen()
    return toCustomer()
  }
  seen()
  if (event.read) event.read = READ
  openPage(own ?? riskDetail, { data: event }, { reload })
}
