import { page } from '@/host/pages'

/**
 * Planned visits of a month. `tabIndex` "2" shows the applications first. `isFromRemind` is "0" unless the page was opened
 * from a message.
 */
export const itineraryList = page<{ tabIndex?: string; isFromRemind?: string }>(
  'itinerary/itinerary-list/itinerary-list',
  { key: [] },
)
