import { app } from '@/common/app'
import { http, listOf, withTokenAndTime } from '@/common/http'
import type { Id } from '@/common/types'

/** The record that files belong to. `busiId` is the record's id and the number of a group of files: "12#1". */
export interface FileOwner {
  busiType: string
  /** Empty for a new record: the files are then linked by their ids when it is saved. */
  busiId: string
}

export interface AttachFile {
  id: Id
  fileName?: string
  /** Without the dot: "pdf". */
  fileExt?: string
  /** In bytes. */
  fileSize?: number | string
  /** Set if the file was converted to pages. */
  baidudocId?: string
  createDate?: string
  userName?: string
  /** Id of the file, in rows that link a file to a record. */
  fileId?: Id
}

export interface UploadedFile {
  fileId: Id
  fileSize: number
}

/**
 * Address of a stored file, of a full-size picture, or of a thumbnail. It contains the session token: never log it.
 */
export function fileUrl(id: Id, form: 'file' | 'full' | [width: number, height: number] = 'file'): string {
  const [path, size] = Array.isArray(form)
    ? ['downloads', { isCompress: 'true', imgWidth: String(form[0]), imgHeight: String(form[1]) }]
    : [form === 'full' ? 'downloadNew' : 'download', {}]
  const query = new URLSearchParams({ isOnLine: 'true', ...size, fileId: String(id), token: app.getToken() })
  return `${app.api_url}api/sys/file/${path}?${query}`
}

/** With an empty `busiId` the server would return the photos of all records that are being created. */
const ofRecord = { ...withTokenAndTime, needs: 'busiId' }

/** `keyWord` is a company's key in the outside register, which may have its own files. */
export const getAttachFilesByBusi = (owner: FileOwner & { keyWord?: string }) =>
  listOf<AttachFile>(http.get('api/crm/customer/getAttachFilesByBusi', { ...owner }, ofRecord))

/** Like `getAttachFilesByBusi`, for records that investigations fill in. */
export const getAttachFiles = (owner: FileOwner) =>
  listOf<AttachFile>(http.get('api/crm/customer/getAttachFiles', { ...owner }, ofRecord))

export const deleteFile = (fileId: Id) =>
  http.post<unknown>('api/sys/file/deleteFile', { fileId }, { stamp: true, needs: 'fileId' })

/**
 * Uploads pictures for a record. The answer has them in the same order. `onProgress` gets the uploaded share, 0 to 1.
 */
export function uploadFiles(
  files: File[],
  { busiType, busiId }: FileOwner,
  onProgress?: (share: number) => void,
): Promise<UploadedFile[]> {
  const form = new FormData()
  if (files.length === 1) form.append('upload', files[0]!)
  else files.forEach((file, index) => form.append(`${index}/${file.name}`, file))
  form.append('busiType', busiType)
  form.append('busiId', busiId)
  return http.upload(files.length === 1 ? 'api/sys/file' : 'api/sys/file/batchUploadImgs', form, onProgress)
}

/** Pages of a converted document, as JSON text. */
export const getBaiduDoc = (fileId: Id) =>
  http.post<{ baidudocInfo?: string } | null>(
    'api/crm/user/getBaiduDoc',
    { fileId },
    { stamp: true, needs: 'fileId' },
  )
