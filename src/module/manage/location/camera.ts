import { olderCamera } from '@/ui/camera/older-camera'

/** An older camera, which sends its photos to the page as event "save-picture". */
export const { capurteImage, galleryImgs, isGPSOpened } = olderCamera('page')
