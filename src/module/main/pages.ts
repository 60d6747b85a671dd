import { page, type NoExtras } from '@/host/pages'

/** The frame with the tabs. */
export const main = page<
  NoExtras,
  {
    /** Shows the tab of a window id, the first one when no tab has it. */
    toTab: { id: string }
    /** Asks again how many messages wait. */
    buildMessageCount: object
  }
>('main/main')
