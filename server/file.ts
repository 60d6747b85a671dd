import type { UploadedFile } from '@/api/file'
import { now, type Data } from './data'
import { byId, done, type Ask, type Operations } from './operation'
import { pdf } from './pdf'
import { picture } from './picture'

function store({ data, user, fields, files }: Ask): UploadedFile[] {
  return files.map((file) => {
    const id = Math.max(900, ...data.files.map((each) => each.id)) + 1
    data.files.push({
      id,
      fileName: file.name,
      fileExt: file.name.split('.').pop()!,
      fileSize: file.size,
      createDate: now(),
      userName: user.userName,
      busiType: fields.busiType!,
      busiId: fields.busiId!,
      content: file,
    })
    return { fileId: id, fileSize: file.size }
  })
}

/**
 * Returns an uploaded file, or draws a sample file. Always as a download: an uploaded HTML page must never run in the
 * app's own address.
 */
function download({ data, fields: { fileId } }: Ask): Response {
  const file = byId(data.files, fileId)
  if (!file) return new Response('没有这个文件', { status: 404 })
  const answer = file.content
    ? new Response(file.content, { headers: { 'Content-Type': file.content.type } })
    : file.fileExt === 'pdf'
      ? pdf([{ title: file.fileName, lines: ['本页为示例数据，供演示使用。'] }])
      : picture(file.fileName)
  answer.headers.set(
    'Content-Disposition',
    `attachment; filename*=UTF-8''${encodeURIComponent(file.fileName)}`,
  )
  answer.headers.set('X-Content-Type-Options', 'nosniff')
  return answer
}

export const file: Operations = {
  file: store,
  'file/batchUploadImgs': store,
  'file/download': download,
  'file/downloadNew': download,
  'file/downloads': download,
  'file/deleteFile'({ data, fields: { fileId } }) {
    data.files = data.files.filter(({ id }) => String(id) !== fileId)
    return done
  },
}

/** Files of a record ("12") or of one of its groups ("12#1"). */
export const filesOf = ({ files }: Data, busiType: string, busiId: number | string) =>
  files
    .filter((each) => each.busiType === busiType && each.busiId === String(busiId))
    .map(({ content: _, lines: __, convertedAt: ___, ...row }) => row)

/** Some pages send this number instead of the type, and get the files of all groups of a record. */
const numberedKinds: Record<string, string> = {
  2: 'pro_cstmr_invest',
  3: 'pro_cstmr_interview',
}

export function attachments({ data, fields: { busiType = '', busiId = '' } }: Ask) {
  const kind = numberedKinds[busiType]
  return kind
    ? [busiId, `${busiId}#1`].flatMap((group) => filesOf(data, kind, group))
    : filesOf(data, busiType, busiId)
}

/** Assigns files to a new record. They were uploaded before it had an id, and the save names them: "901,902,". */
export function bindFiles({ files }: Data, ids = '', busiId: number | string): void {
  for (const id of ids.split(',')) {
    const file = byId(files, id)
    if (file) file.busiId = String(busiId)
  }
}

/** Pages of a converted document. Not every file has been converted. */
export function convertedPages({ data, fields: { fileId } }: Ask) {
  const { fileName, baidudocId, lines, convertedAt = 0 } = byId(data.files, fileId) ?? {}
  const texts = new URLSearchParams([['page', ''], ...(lines ?? []).map((text) => ['line', text])])
  const imageList = (lines ? [1] : [1, 2, 3]).map((page) => ({
    url: `/sample/picture/${encodeURIComponent(`${fileName} 第 ${page} 页`)}?${texts}`,
  }))
  const isReady = baidudocId && convertedAt <= Date.now()
  return { baidudocInfo: JSON.stringify({ status: isReady ? 'PUBLISHED' : 'PROCESSING', imageList }) }
}
