import { page, type NoExtras } from '@/host/pages'
import type { Id } from '@/common/types'

/** Place of a check-in: the phone's position, a place nearby, or only a name ("不显示位置"). */
export interface LocationEntry {
  name?: string
  coords?: { longitude: number; latitude: number }
  /** Address of the phone's position in one text. */
  addresses?: string
  location?: { lng: number; lat: number }
  /** A text for a place nearby, an object for the phone's position. */
  address?: string | { city?: string }
}

export const createLocationRecord = page<{ custId?: Id; custName?: string }>(
  'manage/location/create-location-record',
  {
    fresh: true,
  },
)

/** Returns the place that the user taps. */
export const selectLocation = page<NoExtras, object, { send: { location: LocationEntry } }>(
  'manage/location/select-location',
  { fresh: true },
)
