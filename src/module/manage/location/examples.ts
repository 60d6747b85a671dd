/*
 * Opens the check-in form and the choice of a place, both with a stored position and without
 * storing one first.
 */
import { examples } from '@/host/examples'
import { pageStorage } from '@/host/storage'
import * as pages from './pages'

/** Stores a position, because a headless browser can't find one. */
const storePosition = () => {
  const coords = { longitude: 120.62, latitude: 31.3 }
  // The city matters: `findPosition` uses a stored position without asking the phone only if its
  // city is known.
  const fix = { coords, address: { city: '苏州市' }, addresses: '江苏省苏州市姑苏区人民路808号' }
  pageStorage.set('GPSData', JSON.stringify(fix))
}

export default examples(
  [
    pages.createLocationRecord,
    async () => {
      // Must run before the page opens, as the page looks for the stored position then.
      storePosition()
      return { custId: 512, custName: '太仓新泾仓储有限公司' }
    },
  ],
  [pages.createLocationRecord],
  [
    pages.selectLocation,
    async () => {
      storePosition()
      return {}
    },
  ],
  [pages.selectLocation],
)
