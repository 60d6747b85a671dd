import { same } from '@/common/types'
import type { SteelSheet } from '@/api/steel'
import { attachments } from './file'
import type { Operations } from './operation'

export const steel: Operations = {
  getAttachFiles: attachments,
  findSteelInfoByInvestId: ({ data, fields: { investId } }): SteelSheet | undefined =>
    data.steelSheets.find((sheet) => same(sheet.investId, investId)),
}
