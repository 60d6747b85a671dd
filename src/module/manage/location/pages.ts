import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** Where a check-in takes place: the phone's position, a place nearby, or with a name alone nowhere. */
export interface LocationEntry {
  name?: string
  coords?: { longitude: number; latitude: number }
  /** The address at the phone's position in one text. */
  addresses?: string
  location?: { lng: number; lat: number }
  /** One text for a place, and its parts for the phone's position. */
  address?: string | { city?: string }
}

export const createLocationRecord = page<{ custId?: Id; custName?: string }>(
  'manage/location/create-location-record',
  {
    fresh: true,
  },
)

/** Answers the place that the user taps. */
export const selectLocation = page<NoExtras, object, { send: { location: LocationEntry } }>(
  'manage/location/select-location',
  { fresh: true },
)
