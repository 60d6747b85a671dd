import { album, saveToAlbum, takePhoto } from '@/host/camera'
import { system } from '@/host/device'
import { ask, showWaiting, showMessage, toast } from '@/host/dialogs'
import { currentPosition, isGPSOpened, type Position } from '@/host/position'
import { getAddress, getWeather, type WeatherAnswer } from '@/api/map'
import { addressText, factsOf } from './photo-facts'
import { stampPhoto } from './stamp-photo'
import type { PhotoFacts } from './watermark'
import { districtOf } from './weather-districts'

/** Takes a photo. Returns `undefined` if the user cancels. */
export function shoot(): Promise<File | undefined> {
  toast('开始拍照')
  return takePhoto()
}

/**
 * Adds a watermark with time, place, weather and the user's name to a photo, and saves it to the album. If that fails or the
 * position is unknown, it saves the original, tells the user, and returns `undefined`.
 */
export async function stamp(photo: File): Promise<File | undefined> {
  const done = showWaiting()
  try {
    const position = await currentPosition(1000).catch(() => undefined)
    if (!position) return void keepUnstamped(photo, isGPSOpened() ? '：未获取到位置信息' : '：定位未开启')
    const stamped = await stampPhoto(photo, await photoFacts(position))
    const name = `${Date.now()}-${Math.ceil(Math.random() * 100_000)}.jpg`
    const file = new File([stamped], name, { type: 'image/jpeg' })
    keepStamped(file)
    return file
  } catch {
    keepUnstamped(photo)
  } finally {
    done()
  }
}

/** Saves a photo with its watermark to the album, and tells the user. */
export function keepStamped(photo: File): void {
  saveToAlbum(photo)
  toast(system === 'ios' ? `相片已保存到${album}` : '相片已保存成功')
}

/** Saves a photo without watermark to the album, and tells the user. */
export function keepUnstamped(photo: File, why = ''): void {
  saveToAlbum(photo)
  void showMessage(`拍照后加水印失败${why}。原照片已保存到手机${album}。`)
}

/** Asks whether to upload a photo or to save it to the album. Returns true if it has to be uploaded. */
export async function wantsUpload(photo: File): Promise<boolean> {
  const answer = await ask({ text: `立即上传或保存到手机${album}？`, buttons: ['保存', '上传'] })
  if (answer === 0) {
    saveToAlbum(photo)
    toast(`保存图片到${album}成功`)
  }
  return answer === 1
}

/** Takes a photo and adds the watermark. */
export async function capurteImage(): Promise<File | undefined> {
  const photo = await shoot()
  return photo && stamp(photo)
}

/** The texts of the watermark. Without network it says that address and weather are missing. */
async function photoFacts(position: Position): Promise<PhotoFacts> {
  const address = await getAddress(position).catch(() => null)
  const weather = await getWeather(districtOf(address?.city)).catch(() => undefined)
  return factsOf({ address: addressText(address) ?? '获取位置信息失败', weather: weatherText(weather) })
}

function weatherText(answer?: WeatherAnswer): string | undefined {
  const today = answer?.status === 0 ? answer.result?.forecasts[0] : undefined
  return today && `${today.text_day} ${today.high} ~ ${today.low} ℃`
}
