import { page } from '@/host/pages'

/** Credit investigations that wait, and those that were reviewed; `queryType` is the tab to begin with: "done" or "pending". */
export const investList = page<
  { queryType?: string },
  { investPendingPullDownRefresh: object; investDonePullDownRefresh: object }
>('invest/invest-list/invest-list', { key: [] })
