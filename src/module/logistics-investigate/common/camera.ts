import { olderCamera } from '@/ui/camera/older-camera'

/** Its photos come to the page as the event "save-picture". */
export const { capurteImage, galleryImgs, isGPSOpened } = olderCamera('page')
