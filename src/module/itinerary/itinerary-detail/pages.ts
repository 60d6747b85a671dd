import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A planned visit of leaders, with the application for it and the special visit that resulted from it. */
export const itineraryDetail = page<{ planId: Id }>('itinerary/itinerary-detail/itinerary-detail', {
  key: ['planId'],
})
