import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** Shows a stored file, or offers it as a download with the name `fileName`. */
export const readDocument = page<{ fileId: Id; fileName?: string }>('readDocument/read-document', {
  key: ['fileId'],
})

/** A report about a company. `baidudocInfo` contains its converted pages. */
export interface CompanyReport {
  id: Id
  reportType?: Code
  baidudocInfo?: string
  reportUrl?: string
}
export const readBaiduDocument = page<{ data: CompanyReport }>('readDocument/read-baidu-document')
