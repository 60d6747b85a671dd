import { page, type NoExtras } from '@/host/pages'

/** Tries out the phone's camera, its album, and an upload. */
export const camera = page('camera/camera')
/** One photo, to be enlarged. */
export const imagePreview = page<{ imageUrl: string }>('camera/image-preview')
/** Writes a sample name below a photo, and hands the new picture to its opener. */
export const imagePreview2 = page<{ imageUrl: string }, NoExtras, { 'save-picture': { target: string } }>(
  'camera/image-preview2',
  { fresh: true, file: 'customer/customer-detail/image-preview', setting: '演示用户' },
)
