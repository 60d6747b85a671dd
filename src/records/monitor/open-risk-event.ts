import { ask } from '@/host/dialogs'
import { openPage } from '@/host/windows'
import type { RiskEvent } from '@/api/monitor'
import type { Code } from '@/common/types'
import { riskDetail, riskPages } from '@/module/customer-monitor/pages'

const READ = '已读'
export const isRead = ({ read }: Pick<RiskEvent, 'read'>) => read?.trim() === READ

interface Opening {
  /** Marks the event as read on the server. Called before a page opens. */
  seen(): void
  /**
   * Opens the customer, for events that have no page of their own; the user is asked first. Without this function such
   * events open a common page.
   */
  toCustomer?(): void
  /** Reloads the page if it is already open. */
  reload?: boolean
}

/** Opens the page for the type of a risk event, and shows the event as read from then on. */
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
