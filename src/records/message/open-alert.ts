import { openPage } from '@/host/windows'
import { geTMonitorInfo, type MessageItem } from '@/api/message'
import { BusiTypeEnum as Busi } from '@/common/global-enumerate'
import { same } from '@/common/types'
import { creditRiskMeeting } from '@/module/credit/pages'
import { customerDetailNew, customerLabel } from '@/module/customer/customer-detail/pages'
import { monitorHome } from '@/module/customer-monitor/pages'
import { interviewSuperviseDetail } from '@/module/itinerary/interview-supervise-detail/pages'
import { superviseList } from '@/module/itinerary/supervise-list/pages'
import { logisticsSuperviseDetail } from '@/module/logistics/interview-supervise-detail/pages'
import { openRiskEvent } from '@/records/monitor/open-risk-event'
import { lookUp } from '@/ui/data/look-up'
import { stillThere, type MessageSource } from './record-routes'

const reload = { reload: true }

/** Pages that reminders open, by business type. All other types are about the risks of a customer. */
const routes: Record<string, (alert: MessageItem) => void> = {
  pro_Msg_Alert: ({ operateName, bussId, customerId }) =>
    openPage(monitorHome, { data: { customerName: operateName, externalId: bussId, customerId } }, reload),
  pro_cstmr_basic_info: ({ customerId = '', operateName }) =>
    openPage(customerLabel, { custId: customerId, custName: operateName, currIndex: 1 }, reload),
  [Busi.PRO_RISK_MEETING_ONLINE]: ({ bussId }) => openPage(creditRiskMeeting, { meetingId: bussId }, reload),
  // Reminders by the system (user 1) are about the whole list.
  pro_cstmr_interview_supervise: ({ createBy, bussId }) =>
    same(createBy?.id, 1)
      ? openPage(superviseList, { willShow: true }, reload)
      : openPage(interviewSuperviseDetail, { superviseId: bussId }, reload),
  pro_cstmr_interview_special: () => openPage(superviseList, { isShowZhouFang: true }, reload),
  pro_logistics_interview_supervise: ({ bussId }) =>
    openPage(logisticsSuperviseDetail, { superviseId: bussId }, reload),
}

/** Opens the record or list that a reminder is about. Calls `markRead` if something opens. */
export async function openAlert(
  alert: MessageItem,
  source: MessageSource,
  markRead: () => void,
): Promise<void> {
  const route = routes[alert.busiType]
  if (route) {
    // The page of the meeting marks a notification as read itself.
    if (source !== 'push' || alert.busiType !== Busi.PRO_RISK_MEETING_ONLINE) markRead()
    route(alert)
  } else {
    const risk =
      source === 'push' ? alert : stillThere(await lookUp(() => geTMonitorInfo(alert.bussId), { wait: '' }))
    const { customerId = '', operateName } = alert
    const customer = { custId: customerId, custName: operateName }
    if (risk)
      await openRiskEvent(risk, {
        seen: markRead,
        toCustomer: () => openPage(customerDetailNew, customer, { fresh: true }),
        reload: true,
      })
  }
}
