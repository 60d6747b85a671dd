import { onScopeDispose, ref } from 'vue'
import { takePhoto } from '@/host/camera'
import { showMessage, toast } from '@/host/dialogs'
import { keepFile, keptFile } from '@/host/waiting-files'
import { currentWindow, inWindow } from '@/host/windows'
import { deleteFile, fileUrl, uploadFiles } from '@/api/file'
import type { Id } from '@/common/types'
import { wantsUpload } from '@/ui/camera/camera'
import { loadPicture } from '@/ui/camera/load-picture'
import { toJpeg } from '@/ui/camera/to-jpeg'
import { pending } from '@/ui/files/pending'
import { attempt, askServer } from '@/ui/data/requests'
import { autosaveNow, useAutosave } from '@/ui/data/use-autosave'

/** Photo of a business card. It has an `id` after its upload. */
export interface CardPhoto {
  id?: Id
  url: string
  /** Only for photos taken on this page: the photo, and the key under which the phone keeps it, see `keepFile`. */
  file?: File
  key?: number
  /** The upload failed. */
  failed?: boolean
}

/**
 * Photos of a contact's business cards. A new photo is shown at once, and is uploaded and read at the same time. The
 * next save attaches it to the contact.
 */
export function useCardPhotos(
  stored: readonly { id: Id }[],
  /** Deletes a photo on the server. */
  deletePhoto: (id: Id) => Promise<unknown>,
  /** Called when a photo has been taken. The function that it returns gets the photo to read. */
  beginReading: () => (picture: Blob, isThere: () => boolean) => void,
) {
  const window = currentWindow()!
  const photos = ref<CardPhoto[]>(stored.map(({ id }) => ({ id, url: fileUrl(id, 'full') })))
  /** Ids of the uploaded photos, for the save. */
  const attached = ref('')
  const underWay = pending()

  /** Goes on if the user leaves the page: a save that is waiting for the photo needs its id. */
  async function upload(file: File): Promise<Id | undefined> {
    const request = () => uploadFiles([file], { busiType: 'pro_contacts', busiId: '' })
    const { answer, problem } = await attempt(request, { wait: '', window })
    if (problem !== undefined) toast('图片上传失败,请重新上传')
    return answer?.[0]?.fileId
  }

  async function store({ url, file }: CardPhoto, read?: ReturnType<typeof beginReading>) {
    const find = () => photos.value.find((photo) => photo.url === url)
    find()!.failed = false
    const jpegs = await compress(file!, [0.5, 0.75]).catch(() => toast('压缩失败！'))
    if (jpegs) read?.(jpegs[0]!, () => !!find())
    const id = jpegs && (await upload(jpegFile(jpegs[1]!)))
    const photo = find()
    if (!photo) {
      // The user removed the photo during the upload
      if (id) void askServer(() => deleteFile(id), { fail: false, window: null })
    } else if (id) {
      photo.id = id
      attached.value += `${id},`
    } else photo.failed = true
  }
  const storeAgain = (photo: CardPhoto) => photo.failed && underWay.add(store(photo))

  function unsaved() {
    const taken = photos.value.flatMap(({ id, key }) => (key ? { id, key } : []))
    return taken.length || attached.value ? { taken, attached: attached.value } : undefined
  }
  /** Restores the photos after the phone has ended the app. The save uploads those without an id. */
  async function restore({ taken, attached: ids }: NonNullable<ReturnType<typeof unsaved>>) {
    attached.value = ids
    for (const { id, key } of taken) {
      const file = await keptFile(key)
      if (file) photos.value.push({ id, key, file, url: URL.createObjectURL(file), failed: !id })
      else if (id) photos.value.push({ id, key, url: fileUrl(id, 'full') })
      else toast('名片照片没有上传，请重新拍摄')
    }
  }
  const restored = useAutosave('cards', unsaved)
  if (restored) void underWay.add(restore(restored))
  onScopeDispose(() => photos.value.forEach(({ url }) => URL.revokeObjectURL(url)))

  return {
    photos,
    storeAgain,
    /** Ids of the new photos for the save, "12,13,". Waits for running uploads; `undefined` if one of them failed. */
    async ids(): Promise<string | undefined> {
      await underWay.end()
      photos.value.forEach(storeAgain)
      await underWay.end()
      return photos.value.some(({ failed }) => failed) ? undefined : attached.value
    },

    async take() {
      const file = await takePhoto()
      if (!file) return
      const photo = { url: URL.createObjectURL(file), file, key: keepFile(file) }
      photos.value.push(photo)
      // Phones often end an app right after the camera was used, because it takes much memory.
      autosaveNow(window)
      void underWay.add(store(photo, beginReading()))
    },

    remove(photo: CardPhoto) {
      const { id, url } = photo
      photos.value = photos.value.filter((each) => each.url !== url)
      URL.revokeObjectURL(url)
      if (!id) return
      attached.value = photos.value.map((each) => (each.id ? `${each.id},` : '')).join('')
      void deletePhoto(id)
    },

    /** Uploads a picture from another page, or saves it to the album. The form doesn't show it. */
    async keep(target: string) {
      const picture = await fetch(target)
        .then((answer) => answer.blob())
        .catch(
          (error: Error) => void inWindow(window, () => showMessage(`读取拍照文件错误：${error.message}`)),
        )
      if (!picture) return
      URL.revokeObjectURL(target)
      const file = jpegFile(picture)
      if (await inWindow(window, () => wantsUpload(file)))
        void underWay.add(upload(file).then((id) => (attached.value += id ? `${id},` : '')))
    },
  }
}

const jpegFile = (picture: Blob) => new File([picture], `${Date.now()}.jpg`, { type: 'image/jpeg' })

/** Returns the picture in its original size, as one JPEG for each quality. */
async function compress(file: Blob, qualities: number[]): Promise<Blob[]> {
  const picture = await loadPicture(file)
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth
  canvas.height = picture.naturalHeight
  canvas.getContext('2d')!.drawImage(picture, 0, 0)
  return Promise.all(qualities.map((quality) => toJpeg(canvas, quality)))
}
