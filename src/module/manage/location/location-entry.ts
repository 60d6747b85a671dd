import { currentPosition } from '@/host/position'
import { pageStorage, readStored } from '@/host/storage'
import { getAddress, type Address } from '@/api/map'
import { app } from '@/common/app'
import type { LocationEntry } from './pages'

/** The phone's position, as check-ins leave it for each other. */
export interface PositionFix extends LocationEntry {
  coords: { longitude: number; latitude: number }
  address?: Address
}

export const nowhere: LocationEntry = { name: '不显示位置', address: '' }

const addressText = ({ province, city, district, street, streetNum }: Address) =>
  [province, city, district, street, streetNum].filter(Boolean).join('')

/** Where the phone is: the last position of which the address is known, or a new one. */
export async function findPosition(): Promise<PositionFix | undefined> {
  const stored = readStored<PositionFix>(pageStorage, 'GPSData', 'record')
  // A camera leaves the address in its parts alone.
  if (stored?.address?.city) return { addresses: addressText(stored.address), ...stored }
  try {
    const { latitude, longitude } = await currentPosition()
    const address = (await getAddress({ latitude, longitude }).catch(() => null)) ?? {}
    const fix = { coords: { latitude, longitude }, address, addresses: addressText(address) }
    // The user may have signed out by now.
    if (app.getToken()) pageStorage.set('GPSData', JSON.stringify(fix))
    return fix
  } catch {
    return stored
  }
}

export function pointOf({ coords, location }: LocationEntry): [lng: number, lat: number] | undefined {
  if (coords) return [coords.longitude, coords.latitude]
  return location && [location.lng, location.lat]
}

/** How a place is written in one line. */
export const addressOf = ({ address, addresses }: LocationEntry): string =>
  addresses ?? (typeof address === 'string' ? address : '')
