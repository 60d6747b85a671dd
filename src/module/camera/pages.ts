import { page, type NoExtras } from '@/host/pages'

/** Test page for the phone's camera, its album, and an upload. */
export const camera = page('camera/camera')
/** Shows one photo, which the user can enlarge. */
export const imagePreview = page<{ imageUrl: string }>('camera/image-preview')
/** Writes a sample name below a photo, and returns the new picture to the page that opened it. */
export const imagePreview2 = page<{ imageUrl: string }, NoExtras, { 'save-picture': { target: string } }>(
  'camera/image-preview2',
  { fresh: true, file: 'customer/customer-detail/image-preview', setting: '演示用户' },
)
