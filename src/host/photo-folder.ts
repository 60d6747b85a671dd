/**
 * Photos that stay on the phone until they are deleted, by name. Browsers store them in a `Cache` instead of a folder.
 */
const FOLDER = 'photos'
const placeOf = (name: string) => `/${FOLDER}/${encodeURIComponent(name)}`
const openFolder = () => caches.open(FOLDER)

export async function storedPhotos(): Promise<File[]> {
  const folder = await openFolder()
  const files = (await folder.keys()).map(async (request) => {
    const photo = await (await folder.match(request))!.blob()
    const name = decodeURIComponent(new URL(request.url).pathname.slice(placeOf('').length))
    return new File([photo], name, { type: photo.type })
  })
  return Promise.all(files)
}

export const storePhoto = async (photo: File): Promise<void> =>
  (await openFolder()).put(placeOf(photo.name), new Response(photo))

export const deletePhoto = async (name: string): Promise<boolean> =>
  (await openFolder()).delete(placeOf(name))

export const deletePhotos = (): Promise<boolean> => caches.delete(FOLDER)
