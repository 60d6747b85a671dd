import { page } from '@/host/pages'
import type { Code, Id } from '@/common/types'

/** The pages of a stored file. */
export const readDocument = page<{ fileId: Id }>('readDocument/read-document', { key: ['fileId'] })

/** A report about a company, which brings its converted pages along. */
export interface CompanyReport {
  id: Id
  reportType?: Code
  baidudocInfo?: string
  reportUrl?: string
}
export const readBaiduDocument = page<{ data: CompanyReport }>('readDocument/read-baidu-document')
