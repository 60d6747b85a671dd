import type { AttachFile } from '@/api/file'
import { daysAgo } from './days'

export interface StoredFile extends AttachFile {
  id: number
  busiType: string
  busiId: string
  /** What was uploaded; sample files have none and are drawn. */
  content?: Blob
}

const files: [fileName: string, busiType: string, busiId: string, converted: boolean][] = [
  ['清理工作安排.docx', 'pro_announcement', '601', true],
  ['逾期应收明细.xlsx', 'pro_announcement', '601', false],
  ['会议现场.jpg', 'pro_announcement', '601', false],
  ['客户授信管理办法（二〇二六年修订版）全文.pdf', 'pro_announcement', '602', true],
]

export const createFiles = (): StoredFile[] =>
  files.map(([fileName, busiType, busiId, converted], index) => ({
    id: 901 + index,
    fileName,
    fileExt: fileName.split('.').pop()!,
    fileSize: 1234 * 10 ** ((index % 4) + 1),
    baidudocId: converted ? `doc-${index}` : null,
    createDate: daysAgo(5),
    userName: '温如玉',
    busiType,
    busiId,
  }))
