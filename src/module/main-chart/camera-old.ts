/*
 * Takes a photo, draws the time and, if known, the address onto a copy of it, and sends the result
 * as an event to the window that asked.
 */
import { pickPhotos } from '@/host/camera'
import { system } from '@/host/device'
import { toast } from '@/host/dialogs'
import { isGPSOpened } from '@/host/position'
import { currentWindow, fireAt } from '@/host/windows'
import { formatDate } from '@/common/dates'
import { shoot } from '@/ui/camera/camera'
import { drawCaptioned } from '@/ui/camera/draw-caption'
import { loadPicture } from '@/ui/camera/load-picture'
import { findFix, tellPositionIsOff } from '@/ui/camera/older-camera'
import { toJpeg } from '@/ui/camera/to-jpeg'

export { isGPSOpened }
export const galleryImgs = pickPhotos

/** The oldest camera. Time and place are written below the photo, which the page gets as event "save-picture". */
export async function capurteImage(): Promise<void> {
  // Taken before the first `await`, because another window may be in front by the time the photo
  // is ready.
  const window = currentWindow()
  // Not awaited: without a position the user can still take the photo, which then has only the
  // time.
  if (!isGPSOpened()) void tellPositionIsOff()
  const photo = await shoot()
  // No photo means nothing to save, so no event is sent and no error shown.
  if (!photo) return
  try {
    const picture = await loadPicture(photo)
    const taken = formatDate(new Date(), 'yyyy-MM-dd HH:mm:ss')
    // Without a fix or an address all parts are undefined, `place` becomes empty and its line is
    // left out below.
    const { country, province, city, district, street, streetNum } = (await findFix())?.address ?? {}
    const place = [country, province, city, district, street, streetNum].filter(Boolean).join('')
    const canvas = document.createElement('canvas')
    drawCaptioned(
      canvas,
      picture,
      place ? [taken, place] : [taken],
      system === 'android' ? [800, 1200] : undefined,
    )
    // The URL isn't revoked here, since the page that gets the event still has to load the picture
    // from it.
    const target = URL.createObjectURL(await toJpeg(canvas))
    if (window) fireAt(window, 'save-picture', { target })
  } catch {
    // Reached by a failure in any step after the shot, not only in saving. The page then gets no
    // event.
    toast('保存图片出现问题，请重新试试')
  }
}
