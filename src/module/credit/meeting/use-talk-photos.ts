import { ref } from 'vue'
import { pickPhotos, takePhoto } from '@/host/camera'
import { toast } from '@/host/dialogs'
import { dropFile, keepFile, keptFile } from '@/host/waiting-files'
import { uploadBOS } from '@/api/risk-meeting'
import { app } from '@/common/app'
import type { Id } from '@/common/types'
import { smallPicture } from '@/ui/camera/small-picture'
import { pending } from '@/ui/files/pending'
import { useAutosave } from '@/ui/data/use-autosave'
import { newKey } from './photos'

/** So many pictures go with one pick. */
const MOST = 9

interface Rising {
  key: string
  file: File
  /** Its small picture; empty until the phone has made it. */
  copy: string
  failed: boolean
  /** Its place among the files that wait. */
  waiting: number
}

/** Photos that go up for what is being written; once one is stored, its key joins `keys`. */
export function useTalkPhotos(meetingId: Id, keys: () => string[]) {
  const rising = ref<Rising[]>([])
  /** The phone's own small copies, by the keys. */
  const copies = ref<Record<string, string>>({})
  /** Photos that are being read or uploaded. */
  const underWay = pending()

  async function store(photo: Rising) {
    photo.failed = false
    try {
      await uploadBOS(photo.key, photo.file)
      copies.value[photo.key] = photo.copy
      // Taken away while it went up
      if (rising.value.includes(photo)) keys().push(photo.key)
      giveUp(photo)
    } catch {
      photo.failed = true
      // Had only the answer been lost, the key would be taken.
      photo.key = newKey(`${meetingId}-${app.getUser().crmUserId}`, photo.file.name)
      toast('图片上传失败,请重新上传', { middle: true })
    }
  }
  const send = (photo: Rising) => void underWay.add(store(photo))
  function giveUp(photo: Rising) {
    dropFile(photo.waiting)
    rising.value = rising.value.filter((each) => each !== photo)
  }

  /** Adds all chosen photos at once, so that what is sent waits for them, and uploads each when it has been read. */
  async function read(files: File[]) {
    if (files.length > MOST) toast(`一次最多选择 ${MOST} 张`, { middle: true })
    const start = rising.value.length
    for (const file of files.slice(0, MOST)) {
      const key = newKey(`${meetingId}-${app.getUser().crmUserId}`, file.name)
      rising.value.push({ key, file, copy: '', failed: false, waiting: keepFile(file) })
    }
    for (const photo of rising.value.slice(start)) {
      photo.copy = await smallPicture(photo.file).catch(() => '')
      if (photo.copy) send(photo)
      else {
        giveUp(photo)
        toast(`${photo.file.name} 无法打开，没有上传`, { middle: true })
      }
    }
  }
  const add = (files: File[]) => underWay.add(read(files))

  const left = useAutosave('photos', () =>
    rising.value.length ? rising.value.map(({ waiting }) => waiting) : undefined,
  )
  /** What was on its way when the user left the room goes up anew. */
  async function goOn(waiting: number) {
    const file = await keptFile(waiting)
    dropFile(waiting)
    if (file) await add([file])
    else toast('有照片没有上传，请重新添加', { middle: true })
  }
  for (const waiting of left ?? []) void goOn(waiting)

  return {
    rising,
    copies,
    retry: send,
    giveUp,
    async fromCamera() {
      toast('开始拍照')
      const photo = await takePhoto().catch(() => undefined)
      if (photo) await add([photo])
    },
    fromAlbum: async () => add(await pickPhotos()),
    /** Waits until all chosen photos are stored. False where one could not be. */
    async arrival(): Promise<boolean> {
      await underWay.end()
      return rising.value.length === 0
    },
  }
}
