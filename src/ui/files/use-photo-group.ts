import { computed, ref, shallowRef } from 'vue'
import { pickPhotos } from '@/host/camera'
import { ask, toast } from '@/host/dialogs'
import { fetchFile } from '@/host/files'
import { dropFile, keepFile, keptFile } from '@/host/waiting-files'
import { currentWindow, inWindow, isAlive, isOpen, settleParked } from '@/host/windows'
import { fileUrl, getAttachFilesByBusi, uploadFiles, type AttachFile, type FileOwner } from '@/api/file'
import { RequestFailure } from '@/common/http'
import { same, type Id } from '@/common/types'
import { shoot, stamp, wantsUpload } from '../camera/camera'
import { smallPicture } from '../camera/small-picture'
import { askServer } from '../data/requests'
import { autosaveNow, useAutosave } from '../data/use-autosave'
import { useRetries } from '../data/use-retries'
import { isPicture } from './file-texts'
import { pending } from './pending'
import { deletePhoto } from './use-deletion'

export interface Photo extends Pick<AttachFile, 'id' | 'fileExt' | 'fileSize'> {
  /** Thumbnail as a data URL, if the photo was added in this form. */
  copy?: string
  /** Uploaded while the record had no id. Only the record's save tells the server where the photo belongs. */
  isUnbound?: boolean
}

/** A photo that isn't uploaded yet. */
export interface NewPhoto {
  file: File
  /** Key under which the phone stores the file until it is uploaded, see `keepFile`. */
  key: number
  /** Thumbnail as a data URL; empty until the phone has made it. */
  copy: string
  /** The upload has failed; the user can try again. */
  failed: boolean
}

export interface PhotoGroupOptions {
  /** Runs after photos were added or deleted on the server, for instance to reload the record's page. */
  onChanged?(): void
  /** Uploads camera photos at once. By default the user is asked whether to upload them or only save them to the album. */
  alwaysUpload?: boolean
  /** Where the server lists the photos, if that isn't `owner`. */
  listedAt?: FileOwner
  /** Message if the user submits the record without a photo. By default photos are optional. */
  required?: string
  /**
   * Stores the record before its photos are uploaded. If it returns false, the photos wait, and it has told the user why.
   */
  storeFirst?(): Promise<boolean>
  /** True while the user may only look at the photos. */
  isReadonly?(): boolean
  /** Deletes a photo on the server, by default at once. Returns `undefined` if it is still there. */
  remove?(id: Id): Promise<unknown>
}

/** Photos per request. When the connection breaks, only this many have to be sent again. */
const PHOTOS_PER_REQUEST = 5

const sizeOf = (photos: NewPhoto[]) => photos.reduce((sum, { file }) => sum + file.size, 0)

/**
 * The photos of a record; `<PhotoGrid>` draws them. `owner` returns the record that they belong to now. If it has an id, its
 * photos are loaded, and changes are stored at once. A new record has no id: its save sends the `ids` of the photos. The
 * user can go on while photos upload, so **every save must await `ids()`**.
 */
export function usePhotoGroup(
  owner: () => FileOwner,
  {
    onChanged,
    alwaysUpload = false,
    listedAt,
    required,
    storeFirst,
    isReadonly = () => false,
    remove = deletePhoto,
  }: PhotoGroupOptions = {},
) {
  const window = currentWindow()
  const photos = shallowRef<Photo[]>([])
  const added = ref<NewPhoto[]>([])
  /** Uploaded share, from 0 to 1; `undefined` if no upload is running. */
  const progress = ref<number>()
  /** The record's files that aren't pictures. */
  const documents = shallowRef<AttachFile[]>([])
  /** The record's photos could not be loaded. */
  const failed = shallowRef(false)
  /** The user has tried to submit the record without a required photo. */
  const isMissing = ref(false)
  /** Photos that are getting their watermark, their thumbnail or are being uploaded: a save waits for them. */
  const underWay = pending()
  let removed = 0
  /** False until the photos of a stored record have come: one without photos can't be told from one that still loads. */
  let isLoaded = !owner().busiId
  let storing = Promise.resolve()

  const ended = useRetries(window, () => void load())
  /**
   * Returns false if loading failed. A record without an id has only the photos that were added in this form. With `null`
   * as `asker` it goes on if the user leaves the page.
   */
  async function load(asker = window ?? null): Promise<boolean> {
    if (!owner().busiId) return true
    const before = photos.value
    const files = await askServer(() => getAttachFilesByBusi(listedAt ?? owner()), { window: asker })
    failed.value = !files
    ended(!!files)
    if (!files) return false
    isLoaded = true
    // Keep photos that the answer may lack: added meanwhile, or not yet sent with a save.
    const late = photos.value.filter((photo) => photo.isUnbound || !before.includes(photo))
    const found = files.filter(isPicture)
    documents.value = files.filter((file) => !isPicture(file))
    photos.value = [...found, ...late.filter(({ id }) => !found.some((photo) => same(photo.id, id)))]
    return true
  }

  /** Shows all chosen photos at once, so that a save waits for them, then makes their thumbnails one by one. */
  async function show(chosen: NewPhoto[]) {
    const start = added.value.length
    added.value.push(...chosen)
    // Store the form now: phones often end an app right after the camera was used, because it takes much memory.
    if (window) autosaveNow(window)
    let broken = 0
    for (const photo of added.value.slice(start)) {
      photo.copy = await smallPicture(photo.file).catch(() => '')
      if (photo.copy) continue
      discard(photo)
      broken++
    }
    if (broken) toast(`${broken} 张图片无法打开，没有上传`)
  }
  async function add(files: File[]) {
    await show(files.map((file) => ({ file, key: keepFile(file), copy: '', failed: false })))
    await send()
  }

  /** Photos that aren't uploaded yet, and for a new record also the uploaded ones, since no record lists them. */
  function unsaved() {
    const waiting = added.value.map(({ key }) => key)
    const arrived = owner().busiId ? [] : photos.value.map(({ id, fileExt }) => ({ id, fileExt }))
    return waiting.length || arrived.length ? { waiting, arrived } : undefined
  }
  /** Restores the photos of a form after the phone has ended the app. They are uploaded when the user taps them or saves. */
  async function restore({ waiting, arrived }: NonNullable<ReturnType<typeof unsaved>>) {
    photos.value = arrived.map((photo) => ({ ...photo, isUnbound: true }))
    const files = await Promise.all(waiting.map(keptFile))
    const found = files.flatMap((file, index) =>
      file ? { file, key: waiting[index]!, copy: '', failed: true } : [],
    )
    if (found.length < files.length) toast(`${files.length - found.length} 张照片没有上传，请重新添加`)
    await show(found)
    // The server may have stored them, and the phone has ended the app before the answer came.
    await dropStored()
  }

  /** Uploads some photos. Those without an id in the answer were not stored. */
  async function store(some: NewPhoto[], onProgress: (share: number) => void) {
    const files = some.map(({ file }) => file)
    const fileOwner = owner()
    const stored = (await uploadFiles(files, fileOwner, onProgress)) ?? []
    const arrived = some.flatMap(({ copy, file }, index) => {
      const id = stored[index]?.fileId
      if (!id) return []
      return { id, fileExt: 'jpg', fileSize: file.size, copy, isUnbound: !fileOwner.busiId }
    })
    some.forEach((photo, index) => (photo.failed = !stored[index]?.fileId))
    added.value = added.value.filter((photo) => photo.failed || !some.includes(photo))
    photos.value = [...photos.value, ...arrived]
    // Delete the files only after the form is stored: the phone may end the app in between.
    if (window) autosaveNow(window)
    for (const { key, failed } of some) if (!failed) dropFile(key)
    if (arrived.length) onChanged?.()
    if (arrived.length < some.length) throw new RequestFailure('refused')
  }

  const fail = () => added.value.forEach((photo) => (photo.failed = true))

  async function storeAll() {
    const waiting = () => added.value.filter(({ copy, failed }) => copy && !failed)
    if (!waiting().length) return
    progress.value = 0
    let uploaded = 0
    try {
      if (storeFirst && !(await storeFirst())) return fail()
      for (let left = waiting(); left.length; left = waiting()) {
        const some = left.slice(0, PHOTOS_PER_REQUEST)
        const size = sizeOf(some)
        const all = uploaded + sizeOf(left)
        await store(some, (share) => (progress.value = (uploaded + share * size) / all))
        uploaded += size
      }
    } catch (error) {
      fail()
      toast((error instanceof RequestFailure && error.msg) || '图片上传失败,请重新上传')
    } finally {
      progress.value = undefined
      if (window) settleParked(window)
    }
  }
  const send = () => (storing = storing.then(storeAll))

  /**
   * Removes photos from the upload that the server has already stored, because only its answer was lost. Compares their size
   * in bytes. Returns false if the record's photos can't be loaded.
   */
  async function dropStored(): Promise<boolean> {
    const before = photos.value
    if (!(await load(null))) return false
    const isNew = ({ id }: Photo) => !before.some((photo) => same(photo.id, id))
    const sizes = await Promise.all(
      photos.value.map(async (photo) => {
        // If the server lists no sizes, load the photo itself. File names don't help: a phone may name all photos alike.
        if (photo.fileSize || !isNew(photo)) return photo.fileSize
        return (await fetchFile(fileUrl(photo.id))).file?.size
      }),
    )
    added.value.filter(({ file }) => sizes.some((size) => same(size, file.size))).forEach(discard)
    return true
  }

  async function retry() {
    progress.value = 0
    try {
      if (owner().busiId && !(await dropStored())) return
      for (const photo of added.value) photo.failed = false
      await send()
    } finally {
      progress.value = undefined
    }
  }

  function discard(photo: NewPhoto): void {
    dropFile(photo.key)
    added.value = added.value.filter(({ key }) => key !== photo.key)
  }

  async function addTaken(photo: File) {
    const stamped = await stamp(photo)
    // The watermark takes a while. If the user has left the form meanwhile, don't ask him: the photo is in the album.
    if (!stamped || !window || !(alwaysUpload ? isAlive(window) : isOpen(window))) return
    if (alwaysUpload || (await inWindow(window, () => wantsUpload(stamped)))) await add([stamped])
  }

  async function deleteStored(id: Id) {
    if ((await remove(id)) !== undefined) onChanged?.()
  }

  const restored = useAutosave('photos', unsaved)
  if (restored) void underWay.add(restore(restored))
  else void load()

  const isEmpty = () => !photos.value.length && !added.value.length

  return {
    photos,
    documents,
    added,
    isRequired: !!required,
    isReadonly,
    /** Message below the photos, until one is added. */
    problem: computed(() => (isMissing.value && isEmpty() ? required : undefined)),
    /** Returns the message if a required photo is missing. */
    check(): string | undefined {
      if (required && isEmpty() && !isLoaded) {
        if (failed.value) void load()
        return '照片还没有加载，请稍候'
      }
      isMissing.value = !!required && isEmpty()
      return isMissing.value ? required : undefined
    },
    progress,
    failed,
    load: () => load(),
    retry: () => underWay.add(retry()),

    /**
     * Waits until all photos are uploaded and returns the ids of those added in this form: "12,13,". Tries failed uploads
     * once more, and returns `undefined` if one fails again.
     */
    async ids(): Promise<string | undefined> {
      await underWay.end()
      if (added.value.length) await retry()
      if (added.value.length) return undefined
      return photos.value.flatMap(({ id, copy, isUnbound }) => (copy || isUnbound ? `${id},` : [])).join('')
    },

    async fromCamera() {
      const photo = await shoot()
      if (photo) await underWay.add(addTaken(photo))
    },
    async fromAlbum() {
      const picked = await pickPhotos()
      await underWay.add(add(picked))
    },

    /** Hides the photo at once. If the server can't delete it, it appears again when the photos are loaded the next time. */
    async remove(id: Id) {
      // Ignore the second tap of a double tap: it would delete the next photo, which has moved here.
      // Not `Date.now()`: if the phone's clock was set back, no photo could be deleted.
      if (performance.now() - removed < 500) return
      removed = performance.now()
      photos.value = photos.value.filter((photo) => photo.id !== id)
      await deleteStored(id)
    },
    async removeDocument({ id }: Pick<AttachFile, 'id'>) {
      if ((await ask({ text: '是否删除此附件？', buttons: ['是', '否'] })) !== 0) return
      documents.value = documents.value.filter((file) => file.id !== id)
      await deleteStored(id)
    },
    /** Removes a photo that could not be uploaded. */
    discard,
  }
}

export type PhotoGroup = ReturnType<typeof usePhotoGroup>
