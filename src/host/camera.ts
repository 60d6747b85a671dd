import { saveFile } from './files'

/** Lets the user choose files; none when it was cancelled. */
function chooseFiles(settings: { capture?: string; multiple?: boolean }): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*' }, settings)
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  })
}

/** Takes a photo with the main camera; a device without one offers its pictures. */
export async function takePhoto(): Promise<File> {
  const [photo] = await chooseFiles({ capture: 'environment' })
  if (!photo) throw new Error('已取消')
  return photo
}

/** Several pictures from the album. */
export const pickPhotos = () => chooseFiles({ multiple: true })

/** Keeps a picture on the phone; a browser puts it to the downloads. */
export const saveToAlbum = (photo: File) => saveFile(photo, photo.name)
