import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** A stored file, as far as it can be shown. Its name is the one that it is downloaded by. */
export const readDocument = page<{ fileId: Id; fileName?: string }>('readDocument/read-document', {
  key: ['fileId'],
})

/** A report about a company, which brings its converted pages along. */
export interface CompanyReport {
  id: Id
  reportType?: Code
  baidudocInfo?: string
  reportUrl?: string
}
export const readBaiduDocument = page<{ data: CompanyReport }>('readDocument/read-baidu-document')
