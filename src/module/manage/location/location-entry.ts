import { currentPosition } from '@/host/position'
import { pageStorage, readStored } from '@/host/storage'
import { getAddress, type Address } from '@/api/map'
import { app } from '@/common/app'
import type { LocationEntry } from './pages'

/** The phone's position, stored for the next check-in. */
export interface PositionFix extends LocationEntry {
  coords: { longitude: number; latitude: number }
  address?: Address
}

export const nowhere: LocationEntry = { name: '不显示位置', address: '' }

const addressText = ({ province, city, district, street, streetNum }: Address) =>
  [province, city, district, street, streetNum].filter(Boolean).join('')

/** Returns the phone's position: the stored one if its address is known, otherwise a new one. */
export async function findPosition(): Promise<PositionFix | undefined> {
  const stored = readStored<PositionFix>(pageStorage, 'GPSData', 'record')
  // A camera stores only the parts of the address, not its text.
  if (stored?.address?.city) return { addresses: addressText(stored.address), ...stored }
  try {
    const { latitude, longitude } = await currentPosition()
    const address = (await getAddress({ latitude, longitude }).catch(() => null)) ?? {}
    const fix = { coords: { latitude, longitude }, address, addresses: addressText(address) }
    // The user may have signed out meanwhile.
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

/** Address of a place in one line. */
export const addressOf = ({ address, addresses }: LocationEntry): string =>
  addresses ?? (typeof address === 'string' ? address : '')
