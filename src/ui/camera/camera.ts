import { saveToAlbum, takePhoto } from '@/host/camera'
import { showWaiting, tell, toast } from '@/host/dialogs'
import { currentPosition } from '@/host/position'
import { getAddress, getWeather, type WeatherAnswer } from '@/api/map'
import { addressText, factsOf } from './photo-facts'
import { stampPhoto } from './stamp-photo'
import type { PhotoFacts } from './watermark'
import { districtOf } from './weather-districts'

/**
 * Takes a photo, stamps it with time, place, weather and the user's name, and keeps it in the album. Nothing comes back
 * when it went wrong; the user has been told then. There is no photo without a position.
 */
export async function capurteImage(): Promise<File | undefined> {
  toast('开始拍照')
  let photo: File
  try {
    photo = await takePhoto()
  } catch (error) {
    return void toast(`拍照失败：${(error as Error).message}`)
  }

  const done = showWaiting()
  try {
    const stamped = await stampPhoto(photo, await photoFacts())
    const name = `${Date.now()}-${Math.ceil(Math.random() * 100_000)}.jpg`
    const file = new File([stamped], name, { type: 'image/jpeg' })
    saveToAlbum(file)
    toast('相片已保存成功')
    return file
  } catch {
    return void tell('拍照后加水印失败')
  } finally {
    done()
  }
}

async function photoFacts(): Promise<PhotoFacts> {
  const address = await getAddress(await currentPosition(1000)).catch(() => null)
  const weather = await getWeather(districtOf(address?.city)).catch(() => undefined)
  return factsOf({ address: addressText(address) ?? '获取位置信息失败', weather: weatherText(weather) })
}

function weatherText(answer?: WeatherAnswer): string | undefined {
  const today = answer?.status === 0 ? answer.result?.forecasts[0] : undefined
  return today && `${today.text_day} ${today.high} ~ ${today.low} ℃`
}
