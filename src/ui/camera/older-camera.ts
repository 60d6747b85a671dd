import { pickPhotos, takePhoto } from '@/host/camera'
import { showWaiting, showMessage, toast } from '@/host/dialogs'
import { system } from '@/host/device'
import { currentPosition, isGPSOpened } from '@/host/position'
import { pageStorage, readStored } from '@/host/storage'
import { currentWindow, fireAt } from '@/host/windows'
import { getAddress, getCityWeather, type Address, type CityWeather } from '@/api/map'
import { app } from '@/common/app'
import { NETWORK_FAILED } from '../data/requests'
import { keepStamped, keepUnstamped } from './camera'
import { addressText, factsOf } from './photo-facts'
import { stampPhoto } from './stamp-photo'

/** The phone's position with its address. The last one is stored, and all cameras use it for ten minutes. */
interface Fix {
  coords: { latitude: number; longitude: number }
  address?: Address
}

const TEN_MINUTES = 600_000

function remember(what: 'GPS' | 'weather', value: object): void {
  // The user may have signed out meanwhile.
  if (!app.getToken()) return
  pageStorage.set(`${what}Data`, JSON.stringify(value))
  pageStorage.set(`${what}Time`, String(Date.now()))
}

function recent<Value extends object>(
  what: 'GPS' | 'weather',
  isUsable: (value: Value, time: Date) => boolean,
) {
  const time = Number(pageStorage.get(`${what}Time`))
  const value = readStored<Value>(pageStorage, `${what}Data`, 'record')
  return value && Date.now() - time <= TEN_MINUTES && isUsable(value, new Date(time)) ? value : undefined
}

export const tellPositionIsOff = () =>
  showMessage(
    system === 'ios'
      ? '由于此功能需要使用定位功能，请先到设置->隐私->定位服务中开启定位服务，否则拍出的照片无法显示位置信息'
      : '由于此功能需要使用定位功能，请先到设置中开启，否则拍出的照片无法显示位置信息',
  )

/**
 * Returns the phone's position and address. If GPS is off, the user gets a message; if the phone is only slow, he doesn't.
 */
export async function findFix(): Promise<Fix | undefined> {
  try {
    const { latitude, longitude } = await currentPosition(1000)
    const address = await getAddress({ latitude, longitude }).catch(() => null)
    return { coords: { latitude, longitude }, address: address ?? undefined }
  } catch {
    if (!isGPSOpened()) void tellPositionIsOff()
  }
}

/**
 * A camera that doesn't wait for position and weather: they are requested while the user takes the photo, and the watermark
 * shows what has arrived by then. The photo is saved to the album, or sent to the page that opened the camera as its event
 * `save-picture`.
 */
export function olderCamera(keeps: 'album' | 'page') {
  const toAlbum = keeps === 'album'

  async function findWeather(city: string) {
    try {
      const weather = await getCityWeather(city)
      if (weather) remember('weather', weather)
      return weather ?? undefined
    } catch {
      if (!toAlbum) toast(NETWORK_FAILED)
    }
  }

  async function capurteImage(): Promise<void> {
    toast('开始拍照')
    const window = currentWindow()
    let address: Address | undefined
    let weather = recent<CityWeather>(
      'weather',
      (_, time) => time.toDateString() === new Date().toDateString(),
    )
    const look = async () => {
      let fix = recent<Fix>('GPS', (stored) => !!stored.address)
      if (!fix && (fix = await findFix())) remember('GPS', fix)
      address = fix?.address
      if (!weather && address?.city) weather = await findWeather(address.city)
    }
    void look()

    const photo = await takePhoto()
    if (!photo) return
    const done = showWaiting('', { window })
    try {
      const today = weather?.error === 0 ? weather.results?.[0]?.weather_data[0] : undefined
      const stamped = await stampPhoto(
        photo,
        factsOf({
          address: addressText(address),
          weather: today && `${today.weather}  ${today.temperature}`,
        }),
      )
      const name = `crm-${Date.now()}-${Math.ceil(Math.random() * 100_000)}.jpg`
      const file = new File([stamped], name, { type: 'image/jpeg' })
      if (toAlbum) keepStamped(file)
      else if (window) fireAt(window, 'save-picture', { target: URL.createObjectURL(file) })
    } catch {
      keepUnstamped(photo)
    } finally {
      done()
    }
  }
  return { capurteImage, galleryImgs: pickPhotos, isGPSOpened }
}
