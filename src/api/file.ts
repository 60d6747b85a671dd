import { app } from '@/common/app'
import { http, listOf, withTokenAndTime } from '@/common/http'
import type { Id } from '@/common/types'

/** Where stored files belong: a kind of record, and a record's id with the number of a group, as "12#1". */
export interface FileOwner {
  busiType: string
  /** Empty while the record has no id yet; its save then names the files. */
  busiId: string
}

export interface AttachFile {
  id: Id
  fileName?: string
  /** Without the dot. */
  fileExt?: string
  /** In bytes. */
  fileSize?: number | string
  /** Set when the file has been converted to pages. */
  baidudocId?: string
  createDate?: string
  userName?: string
  /** On rows that link a file to a record: the file's id. */
  fileId?: Id
}

export interface UploadedFile {
  fileId: Id
  fileSize: number
}

/**
 * The address of a stored file: as it is, the full picture, or a thumbnail of a size. It carries the session, so it
 * never goes to a log.
 */
export function fileUrl(id: Id, form: 'file' | 'full' | [width: number, height: number] = 'file'): string {
  const [path, size] = Array.isArray(form)
    ? ['downloads', { isCompress: 'true', imgWidth: String(form[0]), imgHeight: String(form[1]) }]
    : [form === 'full' ? 'downloadNew' : 'download', {}]
  const query = new URLSearchParams({ isOnLine: 'true', ...size, fileId: String(id), token: app.getToken() })
  return `${app.api_url}api/sys/file/${path}?${query}`
}

/** Without an id the server would list the photos of all records that are being created. */
const ofRecord = { ...withTokenAndTime, needs: 'busiId' }

/** `keyWord` is a company's key at the outside company-data service, which may have files of its own. */
export const getAttachFilesByBusi = (owner: FileOwner & { keyWord?: string }) =>
  listOf<AttachFile>(http.get('api/crm/customer/getAttachFilesByBusi', { ...owner }, ofRecord))

/** The same, for the records that investigations fill in. */
export const getAttachFiles = (owner: FileOwner) =>
  listOf<AttachFile>(http.get('api/crm/customer/getAttachFiles', { ...owner }, ofRecord))

export const deleteFile = (fileId: Id) =>
  http.post<unknown>('api/sys/file/deleteFile', { fileId }, { stamp: true, needs: 'fileId' })

/** Stores pictures for a record; the answer keeps their order. `onProgress` is told how much has gone up, from 0 to 1. */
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

/** The pages of a converted document, as a JSON text. */
export const getBaiduDoc = (fileId: Id) =>
  http.post<{ baidudocInfo?: string } | null>(
    'api/crm/user/getBaiduDoc',
    { fileId },
    { stamp: true, needs: 'fileId' },
  )
