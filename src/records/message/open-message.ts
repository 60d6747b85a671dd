import { updateReadMessageStatus, type MessageItem } from '@/api/message'
import { FromSourceEnum } from '@/common/global-enumerate'
import type { MessageRef } from '@/common/process-back-for-message'
import type { Id } from '@/common/types'
import { askServer } from '@/ui/data/requests'
import { openNothing, readByAsking, refreshBadge, routeOf, type MessageSource } from './record-routes'

/** Opens an item that the user has finished. Most were to-do items, some were only to be read. */
export const openDone = (message: MessageItem) =>
  openMessage(message, 'centre', !!routeOf(message, 'centre', true))

/** Opens the business record of a message, which is either a to-do item or only to be read. */
export async function openMessage(message: MessageItem, source: MessageSource, toDo = true): Promise<void> {
  const route = routeOf(message, source, toDo)
  if (!route) return openNothing()

  const { MessageRemind, MessageRead, NotifyRemind, NotifyRead } = FromSourceEnum
  const ref: MessageRef =
    source === 'push'
      ? { fromSource: toDo ? NotifyRemind : NotifyRead, busiType: message.busiType }
      : { fromSource: toDo ? MessageRemind : MessageRead }
  const open = await route({ message, id: message.bussId, toDo, source, ref })
  if (!open) return
  if (!toDo && !readByAsking.has(route)) void markRead(message.id)
  open()
}

async function markRead(id: Id) {
  if (await askServer(() => updateReadMessageStatus(id), { fail: false, window: null })) refreshBadge()
}
