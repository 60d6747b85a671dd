import { page } from '@/host/pages'

/**
 * Planned visits of a month. `tabIndex` "2" shows the applications first. `isFromRemind` is "0" unless a message led
 * here.
 */
export const itineraryList = page<{ tabIndex?: string; isFromRemind?: string }>(
  'itinerary/itinerary-list/itinerary-list',
  { key: [] },
)
