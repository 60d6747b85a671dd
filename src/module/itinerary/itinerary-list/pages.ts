import { page } from '@/host/pages'

export const itineraryList = page<{ tabIndex?: string; isFromRemind?: string }>(
  'itinerary/itinerary-list/itinerary-list',
  {
    key: [],
  },
)
