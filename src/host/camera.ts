import { system } from './device'
import { saveFile } from './files'

/** Ends the last choice, of which Safari before 16.4 doesn't say that it was cancelled. */
let endLast = () => {}

/** Opens the file chooser. Returns `[]` if the user cancels. */
function chooseFiles(settings: { capture?: string; multiple?: boolean }): Promise<File[]> {
  endLast()
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', hidden: true }, settings)
  // While the user chooses, WebKit may throw away an input that isn't in the page, and his photo with it.
  document.body.append(input)
  return new Promise((resolve) => {
    endLast = () => {
      input.remove()
      resolve([...(input.files ?? [])])
    }
    input.onchange = input.oncancel = endLast
    input.click()
  })
}

/** Takes a photo with the main camera; on a device without one the user chooses an image. `undefined` if he cancels. */
export async function takePhoto(): Promise<File | undefined> {
  const [photo] = await chooseFiles({ capture: 'environment' })
  return photo
}

/** Lets the user choose several photos. Returns `[]` if he cancels. */
export const pickPhotos = () => chooseFiles({ multiple: true })

/** Where `saveToAlbum` puts photos. On iPhones a web page can't reach the album: Safari saves them in the app 文件. */
export const album = system === 'ios' ? '“文件”' : '相册'

/** Saves a photo on the phone. A browser downloads it. */
export const saveToAlbum = (photo: File) => saveFile(photo, photo.name)
