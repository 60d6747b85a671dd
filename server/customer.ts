import { attachments } from './file'
import type { Operations } from './operation'

export const customer: Operations = {
  getAttachFilesByBusi: attachments,
  getCompanyList: ({ data }) => data.companies,
}
