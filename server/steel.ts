/*
 * Serves attachments and the steel sheet of an investigation, split from its other fields; without
 * a sheet the answer is undefined.
 */
import type { SteelSheet } from '@/api/steel'
import { attachments } from './file'
import { byId, type Operations } from './operation'

export const steel: Operations = {
  getAttachFiles: attachments,
  findSteelInfoByInvestId({ data, fields }): SteelSheet | undefined {
    const { cstmrSteel, ...cstmrInvest } = byId(data.investigations, fields.investId) ?? {}
    return cstmrSteel && { cstmrInvest, cstmrSteel }
  },
}
