import { page } from '@/host/pages'

/** Who visits whom in a month. `tabIndex` "2" begins with the applications; `isFromRemind` is "0" unless a message led here. */
export const itineraryList = page<{ tabIndex?: string; isFromRemind?: string }>(
  'itinerary/itinerary-list/itinerary-list',
  { key: [] },
)
