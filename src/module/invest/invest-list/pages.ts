import { page } from '@/host/pages'

/** Credit investigations, pending and reviewed. `queryType` is the tab shown first: "pending" or "done". */
export const investList = page<
  { queryType?: string },
  { investPendingPullDownRefresh: object; investDonePullDownRefresh: object }
>('invest/invest-list/invest-list', { key: [] })
