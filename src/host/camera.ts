import { saveFile } from './files'

/** Opens the file chooser. Returns `[]` if the user cancels. */
function chooseFiles(settings: { capture?: string; multiple?: boolean }): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*' }, settings)
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  })
}

/** Takes a photo with the main camera; on a device without one the user chooses an image. Throws if he cancels. */
export async function takePhoto(): Promise<File> {
  const [photo] = await chooseFiles({ capture: 'environment' })
  if (!photo) throw new Error('已取消')
  return photo
}

/** Lets the user choose several photos. Returns `[]` if he cancels. */
export const pickPhotos = () => chooseFiles({ multiple: true })

/** Saves a photo on the phone. A browser downloads it. */
export const saveToAlbum = (photo: File) => saveFile(photo, photo.name)
