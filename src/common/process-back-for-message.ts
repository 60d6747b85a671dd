import { fire } from '@/host/windows'
import { FromSourceEnum, MessageTypeEnum } from './global-enumerate'
import { message } from '@/module/message/pages'

const { MessageRemind, MessageRead, NotifyRemind, NotifyRead } = FromSourceEnum

/** Extras of a page that was opened from a message. Both are missing if it was opened in another way. */
export interface MessageRef {
  /** One of `FromSourceEnum`. */
  fromSource?: number
  /** The kind of record, one of `BusiTypeEnum`. */
  busiType?: string
}

/** Closes a page. If it was opened from a message, the list of messages that it came from reloads. */
export function customBack(currView: { close(): void }, fromSource?: number): void {
  const messageType =
    fromSource === MessageRemind || fromSource === NotifyRemind
      ? MessageTypeEnum.Remind
      : fromSource === MessageRead || fromSource === NotifyRead
        ? MessageTypeEnum.Read
        : undefined
  if (messageType) fire(message, 'refreshList', { messageType })
  currView.close()
}
