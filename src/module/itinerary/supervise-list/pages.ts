import { page } from '@/host/pages'

export const superviseList = page<{ willShow?: boolean; isShowZhouFang?: boolean; custName?: string }>(
  'itinerary/supervise-list/supervise-list',
  { key: ['isShowZhouFang', 'custName'] },
)
