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
 * How a tapped file opens. Converted documents and PDF open in the viewer of the app, pictures in the preview, everything
 * else is downloaded, with these differences:
 * - "document": none; a picture shows by itself
 * - "pictureFirst": pictures show among their neighbours, converted ones too
 * - "pictureAfter": pictures that have not been converted show among their neighbours
 * - "quick": pictures show among their neighbours, everything else in the viewer, which finds out what it can show
 */
export type OpenMode = 'document' | 'pictureFirst' | 'pictureAfter' | 'quick'

const previews: Record<OpenMode, (file: AttachFile) => boolean> = {
  document: () => false,
  pictureFirst: isPicture,
  pictureAfter: (file) => !file.baidudocId && (isPicture(file) || file.fileExt === 'bmp'),
  quick: isPicture,
}
export const opensInPreview = (file: AttachFile, mode: OpenMode) => previews[mode](file)

/** The id to open a file by: some rows link a file to a record, and have an id of their own. */
export function fileIdOf(file: AttachFile, mode: OpenMode): Id {
  const linked = mode === 'quick' || (mode === 'pictureFirst' && isPicture(file))
  return (linked && file.fileId) || file.id
}

/** Opens a file. In the preview the pictures among its `neighbours` can be browsed. */
export function openAttachment(
  file: AttachFile,
  mode: OpenMode = 'document',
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
  } else if (file.baidudocId || mode === 'quick' || /^pdf$/i.test(ending)) {
    openPage(readDocument, { fileId: id, fileName: file.fileName })
  } else if (/^(png|jpe?g|gif|bmp)$/i.test(ending)) previewImages([fileUrl(id, 'full')])
  else void downloadFile(id, file.fileName)
}

/** Downloads a stored file. Opened, a page among them would run under the app's address and could read the session. */
async function downloadFile(id: Id, name?: string): Promise<void> {
  const done = showWaiting('正在下载...')
  const { file } = await fetchFile(fileUrl(id))
  done()
  if (file) saveFile(file, name)
  else toast(NOT_OPENED)
}

const NOT_OPENED = '无法下载和打开此附件，请检查附件地址是否正确'

/** Opens an address outside the app, or says that it can't. */
export function openLink(url: string): void {
  if (!openOutside(url)) toast(NOT_OPENED)
}
