import type { CreditApplication } from '@/api/credit'
import type { Fields } from '@/common/http'
import type { Code } from '@/common/types'

/** What the user has entered for a rejection, without his opinion. */
export interface OverruleEntry {
  adviceMoney?: Code
  riskCtrlLevel?: Code
  /** Visits that are sent back with the application. */
  visits: Code[]
  /** All visits that the user could choose from. */
  offered: Code[]
  /** Investigation that is sent back with the application, or "". */
  investId: Code
}

/** The rejection at one approval step. */
interface Overrule {
  operation: string
  /** The field that carries the opinion. */
  field: string
  oType: string
  /** Status of this step, to which the corrected application can return directly; by default its present status. */
  status?: number
  fields?(entry: OverruleEntry): Fields
}

const amount = ({ adviceMoney = 0 }: OverruleEntry) => ({ adviceMoney })
const amountAndLevel = ({ adviceMoney = 0, riskCtrlLevel }: OverruleEntry) => ({ adviceMoney, riskCtrlLevel })
const materials = ({ visits, offered, investId }: OverruleEntry) => ({
  rejectItvIds: visits.join(),
  rejectInvestId: investId,
  adoptItvIds: offered.join(),
})

const division = { operation: 'officeOpinionOperate', field: 'officeOpinion', oType: '1' }
const riskControl = {
  operation: 'riskAuditOperate',
  field: 'riskOpinion',
  oType: '1',
  fields: (entry: OverruleEntry) => ({ ...amount(entry), riskCtrlLevel: '1' }),
}
const management = { oType: '2', fields: amountAndLevel }

/** Rejections by the `overruleType` of the page. */
export const overrules: Record<string, Overrule> = {
  2: { operation: 'firstRemarksOperate', field: 'firstRemarks', oType: '1', status: 2 },
  5: {
    operation: 'secondRemarksOperate',
    field: 'secondRemarks',
    oType: '1',
    fields: (entry) => ({ ...materials(entry), ...amount(entry) }),
  },
  8: { ...management, operation: 'secondOpinionAudit', field: 'secondOpinion', status: 5 },
  11: { ...division, status: 13 },
  14: { ...riskControl, status: 14 },
  16: { ...division, status: 15 },
  17: {
    operation: 'towLevelRemarksOperate',
    field: 'thirdRemarks',
    oType: '1',
    status: 17,
    fields: materials,
  },
  19: { ...riskControl, status: 16 },
  22: { ...management, operation: 'managementOpinionAudit', field: 'firstOpinion', status: 4 },
}

export const overruleFields = (
  { field, oType, fields }: Overrule,
  { id, updateDate }: CreditApplication,
  { remarks = '', rejectStatus }: { remarks?: string; rejectStatus: Code },
  entry: OverruleEntry,
): Fields => ({
  id,
  [field]: remarks,
  oType,
  rejectStatus,
  updateDate: updateDate ?? new Date(),
  ...fields?.(entry),
})
