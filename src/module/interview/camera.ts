import { olderCamera } from '@/ui/camera/older-camera'

/** Camera for pages of this folder. The page receives each photo as the event "save-picture". */
export const { capurteImage, galleryImgs, isGPSOpened } = olderCamera('page')
