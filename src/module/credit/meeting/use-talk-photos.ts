import { ref } from 'vue'
import { pickPhotos } from '@/host/camera'
import { toast } from '@/host/dialogs'
import { dropFile, keepFile, keptFile } from '@/host/waiting-files'
import { uploadBOS } from '@/api/risk-meeting'
import { app } from '@/common/app'
import type { Id } from '@/common/types'
import { shoot } from '@/ui/camera/camera'
import { smallPicture } from '@/ui/camera/small-picture'
import { pending } from '@/ui/files/pending'
import { useAutosave } from '@/ui/data/use-autosave'
import { newKey } from './photos'

/** Maximum number of photos per pick. */
const MAX_PHOTOS = 9

interface Upload {
  key: string
  file: File
  /** Thumbnail; empty until the phone has made it. */
  copy: string
  failed: boolean
  /** Its id in `host/waiting-files.ts`, which keeps the file if the user leaves. */
  waiting: number
}

/** Uploads photos for the message that the user is writing. The key of a stored photo is added to `keys`. */
export function useTalkPhotos(meetingId: Id, keys: () => string[]) {
  const uploads = ref<Upload[]>([])
  /** Thumbnails made by the phone, by photo key. */
  const copies = ref<Record<string, string>>({})
  /** Photos that are being read or uploaded. */
  const underWay = pending()

  async function store(photo: Upload) {
    photo.failed = false
    try {
      await uploadBOS(photo.key, photo.file)
      copies.value[photo.key] = photo.copy
      // The user may have removed it during the upload.
      if (uploads.value.includes(photo)) keys().push(photo.key)
      discard(photo)
    } catch {
      photo.failed = true
      // A new key, because the old one is taken if only the answer was lost.
      photo.key = newKey(`${meetingId}-${app.getUser().crmUserId}`, photo.file.name)
      toast('图片上传失败,请重新上传', { middle: true })
    }
  }
  const send = (photo: Upload) => void underWay.add(store(photo))
  function discard(photo: Upload) {
    dropFile(photo.waiting)
    uploads.value = uploads.value.filter((each) => each !== photo)
  }

  /** Adds all chosen photos before reading and uploading them, so that sending the message waits for all. */
  async function read(files: File[]) {
    if (files.length > MAX_PHOTOS) toast(`一次最多选择 ${MAX_PHOTOS} 张`, { middle: true })
    const start = uploads.value.length
    for (const file of files.slice(0, MAX_PHOTOS)) {
      const key = newKey(`${meetingId}-${app.getUser().crmUserId}`, file.name)
      uploads.value.push({ key, file, copy: '', failed: false, waiting: keepFile(file) })
    }
    for (const photo of uploads.value.slice(start)) {
      photo.copy = await smallPicture(photo.file).catch(() => '')
      if (photo.copy) send(photo)
      else {
        discard(photo)
        toast(`${photo.file.name} 无法打开，没有上传`, { middle: true })
      }
    }
  }
  const add = (files: File[]) => underWay.add(read(files))

  const left = useAutosave('photos', () =>
    uploads.value.length ? uploads.value.map(({ waiting }) => waiting) : undefined,
  )
  /** Repeats an upload that was interrupted when the user left the room. */
  async function goOn(waiting: number) {
    const file = await keptFile(waiting)
    dropFile(waiting)
    if (file) await add([file])
    else toast('有照片没有上传，请重新添加', { middle: true })
  }
  for (const waiting of left ?? []) void goOn(waiting)

  return {
    uploads,
    copies,
    retry: send,
    discard,
    async fromCamera() {
      const photo = await shoot()
      if (photo) await add([photo])
    },
    fromAlbum: async () => add(await pickPhotos()),
    /** Waits until all chosen photos are stored. Returns false if one failed. */
    async whenStored(): Promise<boolean> {
      await underWay.end()
      return uploads.value.length === 0
    },
  }
}
