import { olderCamera } from '@/ui/camera/older-camera'

/** Its photos go to the album. */
export const { capurteImage, galleryImgs, isGPSOpened } = olderCamera('album')
