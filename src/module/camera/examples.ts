/*
 * Examples of the camera page and of both previews, which share one sample picture.
 */
import { examples } from '@/host/examples'
import { camera, imagePreview, imagePreview2 } from './pages'

const imageUrl = `${location.origin}/sample/picture/仓库门口`

export default examples([camera], [imagePreview, { imageUrl }], [imagePreview2, { imageUrl }])
