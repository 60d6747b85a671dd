import { computed, shallowRef } from 'vue'
import { pickPhotos, saveToAlbum } from '@/host/camera'
import { ask, showWaiting, toast } from '@/host/dialogs'
import { currentWindow, inWindow, isOpen } from '@/host/windows'
import { deleteFile, getAttachFilesByBusi, uploadFiles, type AttachFile, type FileOwner } from '@/api/file'
import { read, RequestFailure } from '@/common/http'
import { same, type Id } from '@/common/types'
import { capurteImage } from '../camera/camera'
import { loadPicture } from '../camera/load-picture'
import { run } from '../run'
import { isPicture } from './file-texts'

export type Photo = Pick<AttachFile, 'id' | 'fileExt'>

export interface PhotoGroupOptions {
  /** Runs when a photo was added or deleted on the server, for instance to tell the record's detail. */
  onChanged?(): void
  /** Photos of the camera go to the server without asking whether only to keep them. */
  alwaysUpload?: boolean
}

/**
 * The photos of a record; `<PhotoGrid>` shows them. `owner` tells where they belong at the moment. A record with an id
 * loads its photos, and they change at once; while it has none, its save sends their `ids`.
 */
export function usePhotoGroup(
  owner: () => FileOwner,
  { onChanged, alwaysUpload = false }: PhotoGroupOptions = {},
) {
  const window = currentWindow()
  const photos = shallowRef<Photo[]>([])
  /** The record's photos could not be loaded. */
  const failed = shallowRef(false)
  let uploading = false
  let removed = 0

  async function load() {
    const before = photos.value
    const files = await run(() => getAttachFilesByBusi(owner()), { window })
    failed.value = !files
    if (!files) return
    // What was added meanwhile may be missing in the answer.
    const added = photos.value.filter((photo) => !before.includes(photo))
    const found = files.filter(isPicture)
    photos.value = [...found, ...added.filter(({ id }) => !found.some((photo) => same(photo.id, id)))]
  }

  async function upload(files: File[]) {
    if (!files.length || uploading) return
    uploading = true
    const done = showWaiting('图片上传中...', { window, blocks: true })
    try {
      const stored = await read(() => uploadFiles(files, owner()))
      photos.value = [...photos.value, ...stored.map(({ fileId }) => ({ id: fileId, fileExt: 'jpg' }))]
      if (stored.length) onChanged?.()
    } catch (error) {
      toast((error instanceof RequestFailure && error.msg) || '图片上传失败,请重新上传')
    } finally {
      done()
      uploading = false
    }
  }

  if (owner().busiId) void load()

  return {
    photos,
    failed,
    /** The ids of all photos, each with a comma behind it. */
    ids: computed(() => photos.value.map(({ id }) => `${id},`).join('')),
    load,

    async fromCamera() {
      const photo = await capurteImage()
      // Stamping takes a while; who has left the record meanwhile finds the photo in the album.
      if (!photo || !window || !isOpen(window)) return
      const question = { text: '立即上传或保存到手机相册？', buttons: ['保存', '上传'] }
      const answer = alwaysUpload ? 1 : await inWindow(window, () => ask(question))
      if (answer === 1) await upload([photo])
      else if (answer === 0) {
        saveToAlbum(photo)
        toast('保存图片到相册成功')
      }
    },
    async fromAlbum() {
      const picked = await pickPhotos()
      const whole = await Promise.all(picked.map((file) => loadPicture(file).catch(() => false)))
      const files = picked.filter((_, index) => whole[index])
      if (files.length < picked.length) toast(`${picked.length - files.length} 张图片无法打开，没有上传`)
      await upload(files)
    },

    /** The photo goes at once. One that could not be deleted is back when the photos are loaded again. */
    async remove(id: Id) {
      // The second tap of a double tap meets the next photo, which has moved up.
      if (Date.now() - removed < 500) return
      removed = Date.now()
      photos.value = photos.value.filter((photo) => photo.id !== id)
      const answer = await run(() => deleteFile(id), { window })
      if (answer !== undefined) onChanged?.()
    },
  }
}

export type PhotoGroup = ReturnType<typeof usePhotoGroup>
