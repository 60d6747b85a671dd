import { page } from '@/host/pages'
import type { Id } from '@/common/types'

/** A visit that leaders have planned, with what has led to it and what has come of it. */
export const itineraryDetail = page<{ planId: Id }>('itinerary/itinerary-detail/itinerary-detail', {
  key: ['planId'],
})
