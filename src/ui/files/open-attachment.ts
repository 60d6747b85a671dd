import { toast } from '@/host/dialogs'
import { openOutside } from '@/host/packages'
import { previewImages } from '@/host/preview'
import { openPage } from '@/host/windows'
import { fileUrl, type AttachFile } from '@/api/file'
import { readDocument } from '@/module/readDocument/pages'
import { isPicture } from './file-texts'

/**
 * How a tapped file opens. A converted document opens in the viewer of the app, everything else outside it, with these
 * differences:
 * - "document": none; pictures are files like any other
 * - "pictureFirst": pictures open in the preview
 * - "pictureAfter": pictures that have not been converted open in the preview
 * - "quick": pictures open in the preview, everything else in the viewer, which finds out what it can show
 */
export type OpenMode = 'document' | 'pictureFirst' | 'pictureAfter' | 'quick'

export function openAttachment(file: AttachFile, mode: OpenMode = 'document'): void {
  const id = (mode === 'quick' || mode === 'pictureFirst' ? file.fileId : undefined) ?? file.id
  const previews: Record<OpenMode, boolean> = {
    document: false,
    pictureFirst: isPicture(file),
    pictureAfter: !file.baidudocId && (isPicture(file) || file.fileExt === 'bmp'),
    quick: isPicture(file),
  }
  if (previews[mode]) previewImages([fileUrl(id)])
  else if (file.baidudocId || mode === 'quick') openPage(readDocument, { fileId: id })
  else openLink(fileUrl(id))
}

/** Opens an address outside the app, or says that it can't. */
export function openLink(url: string): void {
  if (!openOutside(url)) toast('无法下载和打开此附件，请检查附件地址是否正确')
}
