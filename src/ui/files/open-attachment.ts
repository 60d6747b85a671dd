import { showWaiting, toast } from '@/host/dialogs'
import { fetchFile, saveFile } from '@/host/files'
import { openOutside } from '@/host/open-outside'
import { previewImages } from '@/host/preview'
import { openPage } from '@/host/windows'
import { fileUrl, type AttachFile } from '@/api/file'
import type { Id } from '@/common/types'
import { readDocument } from '@/module/readDocument/pages'
import { isPicture } from './file-texts'

/**
 * How a tapped file opens. Converted documents and PDFs open in the app's viewer, pictures in the preview, and all other
 * files are downloaded. A file is converted if the server has made pages for the viewer from it (`baidudocId`). Modes:
 * - "onePicture": the preview shows only the tapped picture
 * - "allPictures": the user can swipe through all pictures, also converted ones
 * - "unconvertedPictures": the user can swipe through the pictures that have not been converted
 * - "viewer": like "allPictures", but all other files open in the viewer, which checks whether it can show them
 */
export type OpenMode = 'onePicture' | 'allPictures' | 'unconvertedPictures' | 'viewer'

const previews: Record<OpenMode, (file: AttachFile) => boolean> = {
  onePicture: () => false,
  allPictures: isPicture,
  unconvertedPictures: (file) => !file.baidudocId && (isPicture(file) || file.fileExt === 'bmp'),
  viewer: isPicture,
}
export const opensInPreview = (file: AttachFile, mode: OpenMode) => previews[mode](file)

/** The id to open a file by. Some rows link a file to a record: they have an `id` of their own, and the file's in `fileId`. */
export function fileIdOf(file: AttachFile, mode: OpenMode): Id {
  const linked = mode === 'viewer' || (mode === 'allPictures' && isPicture(file))
  return (linked && file.fileId) || file.id
}

/** Opens a file. In the preview the user can swipe through the pictures among `neighbours`. */
export function openAttachment(
  file: AttachFile,
  mode: OpenMode = 'onePicture',
  neighbours: readonly AttachFile[] = [file],
): void {
  const id = fileIdOf(file, mode)
  const { fileExt: ending = '' } = file
  if (opensInPreview(file, mode)) {
    const pictures = neighbours.filter((each) => opensInPreview(each, mode))
    previewImages(
      pictures.map((each) => fileUrl(fileIdOf(each, mode), 'full')),
      pictures.indexOf(file),
    )
  } else if (file.baidudocId || mode === 'viewer' || /^pdf$/i.test(ending)) {
    openPage(readDocument, { fileId: id, fileName: file.fileName })
  } else if (/^(png|jpe?g|gif|bmp)$/i.test(ending)) previewImages([fileUrl(id, 'full')])
  else void downloadFile(id, file.fileName)
}

/**
 * Downloads a file. **Don't open it by its address**: an uploaded web page would run as a part of the app and could read the
 * session.
 */
async function downloadFile(id: Id, name?: string): Promise<void> {
  const done = showWaiting('正在下载...')
  const { file, problem } = await fetchFile(fileUrl(id), name)
  done()
  if (file) saveFile(file, name)
  else toast(problem || NOT_OPENED)
}

export const NOT_OPENED = '无法下载和打开此附件，请检查附件地址是否正确'

/** Opens an address in the browser, or tells the user that this isn't possible. */
export function openLink(url: string): void {
  if (!openOutside(url)) toast(NOT_OPENED)
}
