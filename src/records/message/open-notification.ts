/*
 * Splits the id of a notification and follows one of four paths. A meeting opens at once, without
 * a request. To-do items and messages to read are loaded and handed to `openMessage`, and
 * everything else is loaded as a reminder for `openAlert`. The three loading paths go through
 * `found` and stop if it returns `undefined`.
 */
import { openPage } from '@/host/windows'
import {
  geTmonMonitorReportHistory,
  getRemindMessage,
  processReadMessageForNotify,
  readRiskMsg,
  type MessageItem,
} from '@/api/message'
import { app } from '@/common/app'
import { creditRiskMeeting } from '@/module/credit/pages'
import { lookUp } from '@/ui/data/look-up'
import { askServer } from '@/ui/data/requests'
import { openAlert } from './open-alert'
import { openMessage } from './open-message'
import { stillThere } from './record-routes'

/**
 * Opens the business record of a tapped notification, or of the link by which the app was started (`fromMenu` 1).
 * `msgId` has the form "kind:id": "remindId:7002".
 */
export async function processNotifyMessage(payload?: { msgId?: unknown }, fromMenu = 0): Promise<void> {
  if (!payload) return
  // "remindId:7002" gives "remindId" and "7002". A missing `msgId` gives two empty texts.
  const [kind, id = ''] = String(payload.msgId ?? '').split(':')

  if (kind === 'meetingId') {
    openPage(creditRiskMeeting, { meetingId: id }, { reload: true })
  } else if (kind === 'remindId') {
    const message = await found(() => getRemindMessage(id, fromMenu))
    if (message) await openMessage(message, 'push')
  } else if (kind === 'readId') {
    const message = await found(() => processReadMessageForNotify(id, app.getUser().crmUserId))
    if (message) await openMessage(message, 'push', false)
  } else {
    // Any other kind ends here, even an empty one. Marking as read uses the id from the
    // notification, not that of the loaded alert.
    const alert = await found(() => geTmonMonitorReportHistory(id, fromMenu))
    if (alert)
      await openAlert(
        alert,
        'push',
        () => void askServer(() => readRiskMsg(id), { fail: false, window: null }),
      )
  }
}

/**
 * An answer counts as a message only if its `id` isn't empty.
 */
const found = async (request: () => Promise<MessageItem | null>) =>
  stillThere(await lookUp(request, { window: null }), 'id')
