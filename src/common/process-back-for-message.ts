import { fire } from '@/host/windows'
import { FromSourceEnum, MessageTypeEnum } from './global-enumerate'
import { message } from '@/module/message/pages'

const { MessageRemind, MessageRead, NotifyRemind, NotifyRead } = FromSourceEnum

/** What a page learns that a message has opened; absent when it was reached in any other way. */
export interface MessageRef {
  /** One of `FromSourceEnum`. */
  fromSource?: number
  /** The kind of record, one of `BusiTypeEnum`. */
  busiType?: string
}

/** Leaves a page that a message may have opened: the message tab then reloads the kind of message it came from. */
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
