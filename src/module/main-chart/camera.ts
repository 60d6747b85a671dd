import { olderCamera } from '@/ui/camera/older-camera'

/** An older camera, which stores its photos in the album. */
export const { capurteImage, galleryImgs, isGPSOpened } = olderCamera('album')
